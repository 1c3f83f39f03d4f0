namespace Tolvane.QV.Frame;

/// <summary>A notice. There is only one: while it is open the next notice takes its place.</summary>
public sealed class AlertController : BasePopup
{
    const string UsualSign = "noto:bell";

    readonly Image sign = new(UsualSign);
    readonly Label lblContent = new();
    readonly PopupFrame frame;

    public AlertController() =>
        frame = Message.Frame("alert_title", sign, lblContent, new PrimaryButton("ok") { Clicked = Close });

    public override bool IsKept => true;

    protected override Widget Build() => frame;

    public void ShowAlert(string title, string content, Sign? about = null)
    {
        frame.Ribbon.Title.Text = title == "" ? "alert_title" : title;
        lblContent.Text = content;
        sign.Sign = about ?? UsualSign;
    }
}
