namespace Tolvane.QV.Rewards;

/// <summary>The page with the six daily quests and the chests that their points open.</summary>
public sealed class PopupDailyQuest : Component
{
    const float DiscSize = 96;
    const int FlyingIconCount = 8;
    const int MaxVideos = 5;

    readonly CountDown lblTimeLeft = new("event_renews", Style.Soft);
    readonly Badge lblActivePoint = new("", Palette.Fire) { Radius = DiscSize / 2 };
    readonly MilestoneBar _sliderActiveProgress;
    readonly Column listDailyQuestCell = new() { Gap = 14, CrossAlign = null };

    PopupDailyQuest() =>
        _sliderActiveProgress = new(
            DailyChests.All.Select(static chest => (chest.Points, chest.Picture)),
            ClaimActiveGift
        )
        {
            Grow = 1,
            Margin = new(0, 0, 36, 0),
        };

    static DailyQuestManager Quests => DailyQuestManager.GetInstance();

    public static Widget Create()
    {
        var page = new PopupDailyQuest();
        var points = new Widget
        {
            Width = DiscSize,
            Height = 116,
            Children = [page.lblActivePoint],
        };
        page.lblActivePoint.Anchor = new(0.5f, 0.42f);
        return new Column
        {
            Gap = 18,
            CrossAlign = null,
            Components = [page],
            Children =
            [
                new Row { Gap = 8, Children = [new Image(Icons.Time, 42) { BlocksTouches = false }, page.lblTimeLeft] },
                new Row { Gap = 0, Children = [points, page._sliderActiveProgress] },
                page.listDailyQuestCell,
            ],
        };
    }

    protected override void OnCreate() => lblTimeLeft.Ended = NextDay;

    protected override void OnEnable()
    {
        Quests.UpdateFromCounters();
        ReloadDailyQuest();
    }

    void NextDay()
    {
        NewDay.TryStart();
        ReloadDailyQuest();
    }

    void ReloadDailyQuest()
    {
        lblTimeLeft.SecondsLeft = GameDay.SecondsLeft;
        ShowPoints();
        listDailyQuestCell.DestroyChildrenNow();
        foreach (
            var quest in Quests.listDailyQuestModels.OrderBy(static quest =>
                quest.questStatus switch
                {
                    DailyQuestStatus.Finished => 0,
                    DailyQuestStatus.Doing => 1,
                    _ => 2,
                }
            )
        )
            listDailyQuestCell.Add(new DailyQuestCell(quest, UpdateQuestProgress));
    }

    void ShowPoints()
    {
        var points = Quests.GetActivePoint();
        lblActivePoint.Text = Numbers.Format(points);
        _sliderActiveProgress.Show(points, DailyChests.CanClaim, DailyChests.IsClaimed);
    }

    /// <summary>
    /// Updates the total of today's points, with a sound and an animation in which they fly from the quest to the
    /// total.
    /// </summary>
    void UpdateQuestProgress(DailyQuestModel quest)
    {
        ShowPoints();
        SoundManager.PlaySound(SoundManager.CollectReward);
        var cell = listDailyQuestCell.ChildNodes.OfType<DailyQuestCell>().FirstOrDefault(cell => cell.Quest == quest);
        if (cell is not null)
            FlyingIcons.Show(cell, lblActivePoint, Icons.QuestPoints, FlyingIconCount);
        lblActivePoint.Punch(0.25f, 0.5f).Delayed(FlyingIcons.FlightSeconds).InRealTime();
    }

    void ClaimActiveGift(int chest)
    {
        if (!DailyChests.CanClaim(chest))
            return;
        if (!Player.IsVip && PlayerManager.GetInstance().gameStatsDBModel.todayAdsReward >= MaxVideos)
        {
            MainController.GetInstance().ShowPopupRewards(DailyChests.Claim(chest, 1));
            ShowPoints();
            return;
        }
        DoubleClaimUI
            .OfferRewards(
                AdsSource.Daily_Quest,
                "quest_chest",
                [DailyChests.All[chest].Gift],
                factor => DailyChests.Claim(chest, factor)
            )
            .Closed += ShowPoints;
    }
}
