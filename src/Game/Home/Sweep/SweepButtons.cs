namespace Tolvane.QV.Home;

/// <summary>
/// The buttons that sweep a stage once, or as often as the player's tickets allow, but at most ten times.
/// </summary>
sealed class SweepButtons : Widget
{
    public const float ButtonHeight = 116;

    /// <summary>The height of the buttons and the text above them.</summary>
    public const float TotalHeight = TextHeight + Gap + ButtonHeight;
    const float TextHeight = 44;
    const float Gap = 8;
    readonly PriceButton btnRaidX1 = new("sweep")
    {
        Height = ButtonHeight,
        Grow = 1,
        ReplacesOtherButton = true,
    };
    readonly PriceButton btnRaidX10 = new("")
    {
        Height = ButtonHeight,
        Grow = 1,
        ReplacesOtherButton = true,
    };

    /// <summary>
    /// The text above the buttons. It shows the rewards of a sweep, or how many stars the stage needs for sweeps.
    /// </summary>
    readonly Label infoText = new("", Style.Soft) { Grow = 1, ShrinksToFit = true };

    /// <summary>The number of tickets that the player has.</summary>
    readonly Label lblRaidTicket = new("", Style.Soft);
    StageId shownStage;

    /// <summary>Creates the buttons.</summary>
    /// <param name="otherButton">Another button for the same row, or null.</param>
    public SweepButtons(Button? otherButton = null)
    {
        btnRaidX1.Clicked = () => Sweep(1);
        btnRaidX10.Clicked = () => Sweep(StageSweep.AvailableSweeps);
        Add(
            new Column
            {
                Gap = Gap,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 24,
                        Height = TextHeight,
                        Children = [infoText, lblRaidTicket],
                    },
                    new Row { Gap = 16, Children = Parts.Create<Node>([btnRaidX1, btnRaidX10, otherButton]) },
                ],
            }
        );
    }

    public void Show(StageId stageId)
    {
        this.shownStage = stageId;
        var times = StageSweep.AvailableSweeps;
        var canSweep = StageSweep.CanSweep(stageId);
        lblRaidTicket.Text = $"{new Price(Icons.RaidTicket, MPHelper.FormatGameMoney(Player.raidTicket))}";
        btnRaidX1.Prices = [new(Icons.RaidTicket, "1")];
        btnRaidX1.IsAffordable = times > 0;
        btnRaidX1.IsInteractable = btnRaidX10.IsInteractable = canSweep;
        infoText.Text = Texts.Localize(
            !canSweep ? "sweep_needs_stars"
                : StageSweep.GetMaterialIds(stageId).Count > 0 ? "sweep_brings_more"
                : "sweep_brings",
            MPHelper.FormatGameMoney(StageSweep.GetCoins(stageId))
        );
        btnRaidX10.Active = times > 1;
        btnRaidX10.Text = Texts.Localize("sweep_times", times);
        btnRaidX10.Prices = [new(Icons.RaidTicket, Numbers.Format(times))];
    }

    void Sweep(int times)
    {
        if (Player.raidTicket < times || times == 0)
        {
            MainController.GetInstance().ShowAlert("", "sweep_no_tickets", Icons.RaidTicket);
            return;
        }
        var rewards = StageSweep.Sweep(shownStage, times);
        Show(shownStage);
        if (rewards.Count > 0)
            PopupManager.Open<PopupRaid>().Show(shownStage, rewards);
    }
}
