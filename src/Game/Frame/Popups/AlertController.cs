namespace Tolvane.QV.Frame;

/// <summary>A popup with a message. A new message replaces the current one.</summary>
public sealed class AlertController : BasePopup
{
    const string DefaultIcon = "noto:bell";

    readonly Image icon = new(DefaultIcon);
    readonly Label lblContent = new();
    readonly PopupFrame frame;

    public AlertController() =>
        frame = DialogLayout.CreateFrame("alert_title", icon, lblContent, new PrimaryButton("ok") { Clicked = Close });

    public override bool HidesOnClose => true;

    protected override Widget Build() => frame;

    /// <summary>Sets the content.</summary>
    /// <param name="title">The title, or an empty text for the default title.</param>
    /// <param name="icon">The icon, or null for the default icon.</param>
    public void ShowAlert(string title, string content, Icon? icon = null)
    {
        frame.Ribbon.TitleLabel.Text = title == "" ? "alert_title" : title;
        lblContent.Text = content;
        this.icon.Icon = icon ?? DefaultIcon;
    }
}
