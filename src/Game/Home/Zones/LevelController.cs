namespace Tolvane.QV.Home;

/// <summary>The chests and the stages of a zone. The next stage to play is unfolded.</summary>
sealed class LevelController : Widget
{
    readonly MilestoneBar chests;
    readonly Label lblZoneStar = new("", Style.Large);
    readonly LevelCell[] listLevelCell;
    readonly ScrollView scrollRect;
    int zone;

    public LevelController()
    {
        chests = new(ZoneChests.Milestones, _ => ClaimTreasureBonusStar()) { Grow = 1 };
        listLevelCell =
        [
            .. Enumerable
                .Range(1, StageId.StagesPerZone)
                .Select(stage => new LevelCell(stage)
                {
                    Clicked = SelectCell,
                    Unfolded = cell => scrollRect!.ScrollIntoView(cell, isAnimated: true),
                }),
        ];
        scrollRect = new()
        {
            Grow = 1,
            Content = new Column
            {
                Gap = 12,
                CrossAlign = null,
                Padding = new(0, 4),
                Children = [.. listLevelCell],
            },
        };
        Add(
            new Panel
            {
                Children =
                [
                    new Column
                    {
                        Gap = 18,
                        CrossAlign = null,
                        MainAlign = 0,
                        Children =
                        [
                            new Row
                            {
                                Gap = 44,
                                Padding = new(0, 0, 48, 0),
                                Children = [lblZoneStar, chests],
                            },
                            scrollRect,
                        ],
                    },
                ],
            }
        );
    }

    /// <summary>Called when the player has claimed a chest. The argument is the number of the zone, from 1.</summary>
    public Action<int>? ChestClaimed { get; set; }

    /// <summary>Shows the chests and stages of a zone.</summary>
    public void SetZoneID(int zoneid)
    {
        zone = zoneid;
        CheckTreasureClaim();
        foreach (var cell in listLevelCell)
            cell.SetLevelData(new(zone, cell.Stage));
        var next =
            Array.Find(listLevelCell, static cell => cell is { Active: true, Result.IsNew: true }) ?? listLevelCell[0];
        foreach (var cell in listLevelCell)
            cell.ShowLevelDetail(cell == next, isAnimated: false);
        scrollRect.ScrollIntoView(next);
    }

    void CheckTreasureClaim()
    {
        var stars = GameStageManager.GetInstance().GetStarOnZone(zone);
        lblZoneStar.Text = $"<sprite=9> {stars}";
        var claimedCount = ZoneChests.GetClaimedCount(zone);
        chests.Show(
            stars,
            chest => chest == claimedCount && ZoneChests.CanClaimNext(zone),
            chest => chest < claimedCount
        );
    }

    void ClaimTreasureBonusStar()
    {
        ZoneChests.ClaimNext(zone);
        CheckTreasureClaim();
        ChestClaimed?.Invoke(zone);
    }

    /// <summary>Unfolds a stage and folds all others. If the stage is already unfolded, folds it.</summary>
    void SelectCell(LevelCell selected)
    {
        foreach (var cell in listLevelCell)
            cell.ShowLevelDetail(cell == selected && !cell.isShow);
    }
}
