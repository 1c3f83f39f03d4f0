namespace Tolvane.QV.Modes;

/// <summary>Asks whether the run shall be given up for research points, at home as well as on the road.</summary>
public sealed class PrestigeInfoUI : BasePopup
{
    readonly Label question = new("prestige_ask", Style.Large);

    protected override Widget Build() => new PopupFrame("prestige", Close)
    {
        Body = new Column { Gap = 36, Children = [new Image(Signs.Research, 150), question] },
        Buttons = [new Button("cancel") { Height = 128, Grow = 1, Clicked = Close }, new PrimaryButton("prestige") { Grow = 1, Clicked = PrestigeAction }],
    };
    protected override void OnEnable() => question.Values = [MPHelper.FormatGameMoney(EndlessRun.PrestigePoints)];

    public void PrestigeAction()
    {
        if (Closing) return;
        DevuriEndlessManager.Instance?.Leave();
        var given = EndlessRun.Prestige();
        Close();
        MainController.GetInstance().ShowPopupRewards(given);
    }
}
