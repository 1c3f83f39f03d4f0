namespace Tolvane.QV.Home;

/// <summary>Sweeps a stage once, or as often as there are tickets.</summary>
sealed class SweepButtons : Widget
{
    public const float High = 116;
    const float Line = 44;
    const float Gap = 8;
    readonly PriceButton btnRaidX1 = new("sweep") { Height = High, Grow = 1 };
    readonly PriceButton btnRaidX10 = new("") { Height = High, Grow = 1 };
    readonly Label brings = new("", Style.Soft) { Height = Line, Fits = true };
    StagePlace place;

    /// <param name="beside">What the screen around puts into the same row.</param>
    public SweepButtons(Button? beside = null)
    {
        btnRaidX1.Clicked = () => Sweep(1);
        btnRaidX10.Clicked = () => Sweep(StageSweep.Times);
        Add(
            new Column
            {
                Gap = Gap,
                Across = null,
                Children =
                [
                    brings,
                    new Row { Gap = 16, Children = Parts.Create<Node>([btnRaidX1, btnRaidX10, beside]) },
                ],
            }
        );
    }

    public float Tall => High + (brings.Active ? Line + Gap : 0);

    public void Show(StagePlace place)
    {
        this.place = place;
        var times = StageSweep.Times;
        btnRaidX1.Prices = [new(Signs.RaidTicket, "1")];
        btnRaidX1.Affordable = times > 0;
        btnRaidX1.Interactable = btnRaidX10.Interactable = StageSweep.IsOpen(place);
        brings.Active = StageSweep.IsOpen(place);
        brings.Text = Texts.Of(
            StageSweep.Materials(place).Count > 0 ? "sweep_brings_more" : "sweep_brings",
            MPHelper.FormatGameMoney(StageSweep.Coins(place))
        );
        btnRaidX10.Active = times > 1;
        btnRaidX10.Text = Texts.Of("sweep_times", times);
        btnRaidX10.Prices = [new(Signs.RaidTicket, Numbers.Of(times))];
    }

    void Sweep(int times)
    {
        if (Player.raidTicket < times || times == 0)
        {
            MainController.GetInstance().ShowAlert("", "sweep_no_tickets", Signs.RaidTicket);
            return;
        }
        var found = StageSweep.Do(place, times);
        Show(place);
        if (found.Count > 0)
            PopupManager.Open<PopupRaid>().Show(place, found);
    }
}
