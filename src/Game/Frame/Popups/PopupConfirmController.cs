namespace Tolvane.QV.Frame;

/// <summary>A popup with a question and the answers yes and no. Each answer closes it.</summary>
public sealed class PopupConfirmController : BasePopup
{
    readonly Image icon = new("noto:thinking-face");
    readonly Label lblContent = new();

    // The question may cover the button that has opened it, so a slow double-click could hit one of the answers.
    readonly Button lblbtnNo = new("no") { ReplacesOtherButton = true };
    readonly PriceButton lblBtnYes = new("yes")
    {
        Kind = ButtonKind.Primary,
        TextSize = 44,
        ReplacesOtherButton = true,
    };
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

    /// <summary>Whether the player must choose an answer. If so, the back key doesn't close the popup.</summary>
    public bool MustBeAnswered { get; set; }

    /// <summary>
    /// Whether the answer "yes" permanently destroys something. If so, the popup has a warning icon and highlights the
    /// "no" button.
    /// </summary>
    public bool IsDestructive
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

    /// <summary>
    /// The widget that the popup shows instead of its icon, for example a picture of the item in question.
    /// </summary>
    public Widget Subject
    {
        set
        {
            icon.Active = false;
            icon.Parent!.Add(value).SiblingIndex = 0;
        }
    }

    /// <summary>The style of the button for yes.</summary>
    public ButtonKind Kind
    {
        set => lblBtnYes.Kind = value;
    }

    /// <summary>The prices that are shown on the "yes" button.</summary>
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

    /// <summary>Sets the texts and the icon. An empty text or null keeps the default.</summary>
    public void ShowPopupConfirm(
        string title,
        string content,
        string btnYesTitle,
        string? btnNo,
        bool showBtnNo,
        Icon? icon = null
    )
    {
        if (title != "")
            frame.Ribbon.TitleLabel.Text = title;
        if (icon is not null)
            this.icon.Icon = icon;
        lblContent.Text = content;
        if (btnYesTitle != "")
            lblBtnYes.Text = btnYesTitle;
        if (!string.IsNullOrEmpty(btnNo))
            lblbtnNo.Text = btnNo;
        lblbtnNo.Active = showBtnNo;
    }

    /// <summary>Sets the action for the answer yes.</summary>
    public void SetYesAction(Action? action) => yesAction = action;

    /// <summary>
    /// Sets the action for the answer no. If it isn't null, the popup also has a close button, so that the player can
    /// choose neither.
    /// </summary>
    public void SetNoAction(Action? action) => frame.CloseButton.Active = (noAction = action) is not null;

    /// <summary>Closes the popup and runs the action for yes.</summary>
    public void YesAction() => Answer(yesAction);

    /// <summary>Closes the popup and runs the action for no.</summary>
    public void NoAction() => Answer(noAction);

    void Answer(Action? action)
    {
        if (IsClosing)
            return;
        Close();
        action?.Invoke();
    }
}
