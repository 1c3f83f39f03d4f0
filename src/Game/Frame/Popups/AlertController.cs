namespace Tolvane.QV.Frame;

/// <summary>A notice with one button.</summary>
public sealed class AlertController : Component
{
    PopupFrame frame = null!;
    readonly Label lblContent = new("", Style.Large);

    public static Widget Template()
    {
        var alert = new AlertController();
        alert.frame = new("alert_title")
        {
            Body = new Column { Gap = 32, Children = [new Image("noto:bell", 140), alert.lblContent] },
            Buttons = [new PrimaryButton("ok") { Width = 384, Clicked = alert.Close }],
        };
        return PopupTemplates.Screen(alert.frame, alert, new PopupController());
    }

    public void ShowAlert(string title, string content)
    {
        frame.Ribbon.Title.Text = title == "" ? "alert_title" : title;
        lblContent.Text = content;
    }
    void Close() => Get<PopupController>()!.ClosePopup();

    /// <summary>Leaves the game; what the player has is written first.</summary>
    public static void QuitGameAction() => Device.Finish();
}
