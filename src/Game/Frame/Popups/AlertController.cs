namespace Tolvane.QV.Frame;

/// <summary>A notice. There is only one: while it is open the next notice takes its place.</summary>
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

    public void ShowAlert(string title, string content, Icon? about = null)
    {
        frame.Ribbon.Title.Text = title == "" ? "alert_title" : title;
        lblContent.Text = content;
        icon.Icon = about ?? DefaultIcon;
    }
}
