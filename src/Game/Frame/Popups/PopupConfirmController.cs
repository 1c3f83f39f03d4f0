namespace Tolvane.QV.Frame;

/// <summary>A question with yes and no. Either answer closes it.</summary>
public sealed class PopupConfirmController : Component
{
    readonly Label lblContent = new("", Style.Large);
    readonly Button lblbtnNo = new("no") { Height = 128, Grow = 1 }, lblBtnYes = new PrimaryButton("yes") { Grow = 1 };
    PopupFrame frame = null!;
    Action? yesAction, noAction;

    public static Widget Template()
    {
        var confirm = new PopupConfirmController();
        confirm.lblBtnYes.Clicked = confirm.YesAction;
        confirm.lblbtnNo.Clicked = confirm.NoAction;
        confirm.frame = new("confirm_title")
        {
            Body = new Column { Gap = 32, Children = [new Image("noto:thinking-face", 140), confirm.lblContent] },
            Buttons = [confirm.lblbtnNo, confirm.lblBtnYes],
        };
        return PopupTemplates.Screen(confirm.frame, confirm, new PopupController());
    }

    public void ShowPopupConfirm(string title, string content, string btnYesTitle, string? btnNo, bool showBtnNo)
    {
        if (title != "") frame.Ribbon.Title.Text = title;
        lblContent.Text = content;
        if (btnYesTitle != "") lblBtnYes.Text = btnYesTitle;
        if (!string.IsNullOrEmpty(btnNo)) lblbtnNo.Text = btnNo;
        lblbtnNo.Active = showBtnNo;
    }
    public void SetYesAction(Action? action) => yesAction = action;
    public void SetNoAction(Action? action) => noAction = action;

    public void YesAction() => Answer(yesAction);
    public void NoAction() => Answer(noAction);
    void Answer(Action? action)
    {
        if (Get<PopupController>() is not { Closing: false } popup) return;
        popup.ClosePopup();
        action?.Invoke();
    }
}
