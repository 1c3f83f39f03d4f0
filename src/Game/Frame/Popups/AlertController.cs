namespace Tolvane.QV.Frame;

/// <summary>A notice. Some have texts and a way out of their own.</summary>
public sealed class AlertController : Component
{
    const string UsualSign = "noto:bell";

    readonly Image sign;
    readonly Label lblContent;
    PopupFrame frame = null!;

    AlertController(Sign sign, string content) => (this.sign, lblContent) = (new(sign), new(content));

    public static Widget Template() => Build("alert_title", UsualSign, "", static a => [new PrimaryButton("ok") { Clicked = a.Close }]);
    public static Widget NoGems() => Build("alert_title", Signs.Gems, "no_gems", static a => [new Button("close") { Clicked = a.Close }, new PrimaryButton("get_gems") { Clicked = a.ShowShopCash }]);
    public static Widget NoCoins() => Build("alert_title", Signs.Coins, "no_coins", static a => [new Button("close") { Clicked = a.Close }, new PrimaryButton("get_coins") { Clicked = a.ShowShopCoins }]);
    public static Widget QuitGame() => Build("quit_title", "noto:door", "quit_question", static a => [new Button("quit_yes") { Clicked = QuitGameAction }, new PrimaryButton("quit_no") { Clicked = a.Close }]);

    static Widget Build(string title, Sign sign, string content, Func<AlertController, Button[]> buttons)
    {
        var alert = new AlertController(sign, content);
        alert.frame = Message.Frame(title, alert.sign, alert.lblContent, buttons(alert));
        return PopupTemplates.Screen(alert.frame, alert, new PopupController());
    }

    public void ShowAlert(string title, string content, Sign? about = null)
    {
        frame.Ribbon.Title.Text = title == "" ? "alert_title" : title;
        lblContent.Text = content;
        sign.Sign = about ?? UsualSign;
    }

    void Close() => Get<PopupController>()!.ClosePopup();
    void ShowShopCash() { Close(); MainController.GetInstance().ShowPopupMoney(); }
    void ShowShopCoins() { Close(); MainController.GetInstance().ShowPopupExchangeGem(); }

    /// <summary>Leaves the game; what the player has is written first.</summary>
    public static void QuitGameAction() => Device.Finish();
}
