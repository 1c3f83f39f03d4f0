namespace Tolvane.QV.Frame;

/// <summary>A question with yes and no. Either answer closes it.</summary>
public sealed class PopupConfirmController : BasePopup
{
    readonly Image icon = new("noto:thinking-face");
    readonly Label lblContent = new();
    readonly Button lblbtnNo = new("no");
    readonly PriceButton lblBtnYes = new("yes") { Kind = ButtonKind.Primary, TextSize = 44 };
    readonly PopupFrame frame;
    Action? yesAction;
    Action? noAction;

    public PopupConfirmController()
    {
        lblBtnYes.Clicked = YesAction;
        lblbtnNo.Clicked = NoAction;
        frame = DialogLayout.CreateFrame("confirm_title", icon, lblContent, lblbtnNo, lblBtnYes);
        frame.CloseButton.Clicked = Close;
    }

    public override bool PausesGame => true;

    /// <summary>Only its buttons answer, not the back key.</summary>
    public bool MustBeAnswered { get; set; }

    /// <summary>Yes destroys something for good, so that no is the way to go on.</summary>
    public bool IsDanger
    {
        set
        {
            if (!value)
                return;
            lblBtnYes.Kind = ButtonKind.Danger;
            lblbtnNo.Kind = ButtonKind.Primary;
            icon.Icon = "noto:warning";
            lblBtnYes.SiblingIndex = 0;
        }
    }

    /// <summary>What it is about, in place of a sign.</summary>
    public Widget Subject
    {
        set
        {
            icon.Active = false;
            icon.Parent!.Add(value).SiblingIndex = 0;
        }
    }

    /// <summary>Of yes, which is yellow where nothing goes.</summary>
    public ButtonKind Kind
    {
        set => lblBtnYes.Kind = value;
    }

    /// <summary>What yes costs.</summary>
    public IReadOnlyList<Price> Prices
    {
        set
        {
            lblBtnYes.Prices = value;
            lblBtnYes.TextSize = null;
        }
    }

    public override void OnBack()
    {
        if (!MustBeAnswered)
            base.OnBack();
    }

    protected override Widget Build() => frame;

    public void ShowPopupConfirm(
        string title,
        string content,
        string btnYesTitle,
        string? btnNo,
        bool showBtnNo,
        Icon? about = null
    )
    {
        if (title != "")
            frame.Ribbon.Title.Text = title;
        if (about is not null)
            icon.Icon = about;
        lblContent.Text = content;
        if (btnYesTitle != "")
            lblBtnYes.Text = btnYesTitle;
        if (!string.IsNullOrEmpty(btnNo))
            lblbtnNo.Text = btnNo;
        lblbtnNo.Active = showBtnNo;
    }

    public void SetYesAction(Action? action) => yesAction = action;

    /// <summary>When both answers do something, the question can also be left alone.</summary>
    public void SetNoAction(Action? action) => frame.CloseButton.Active = (noAction = action) is not null;

    public void YesAction() => Answer(yesAction);

    public void NoAction() => Answer(noAction);

    void Answer(Action? action)
    {
        if (IsClosing)
            return;
        Close();
        action?.Invoke();
    }
}
