namespace Tolvane.QV.Events;

/// <summary>The popup of the Halloween event, with its missions and their shared prize.</summary>
public sealed class HalloweenEventPopupDetail : BasePopup
{
    const float PrizeSize = 150;

    /// <summary>
    /// The time until the missions start again from 0 or, on the last day, until the festival ends.
    /// </summary>
    readonly CountDown lblTimeLeft = new(style: Style.Soft);

    readonly ProgressBar imageFullProgress = new() { Color = Palette.Fire };
    readonly (EventDataModel Mission, TaskRow Row)[] missions;
    readonly PrimaryButton btnClaim = new("claim") { Width = 240, Height = 128 };
    readonly Label lblHint = new("halloween_hint", Style.Soft);

    public HalloweenEventPopupDetail()
    {
        btnClaim.Clicked = ClaimPrize;
        var availableMissions = DevuriDailyEventManager.GetHalloweenEvent();
        var share = MPHelper.FormatPercent(100 / availableMissions.Count);
        missions =
        [
            .. availableMissions.Select(mission =>
                (
                    mission,
                    new TaskRow(
                        mission.Counter.CreatePicture(),
                        mission.TextKey,
                        ("noto:jack-o-lantern", share),
                        mission.Target
                    )
                    {
                        GoClicked = mission.Counter.OpenTaskScreen,
                    }
                )
            ),
        ];
    }

    protected override Widget Build()
    {
        var prize = new Row
        {
            Gap = 20,
            Children =
            [
                new BonusItemUI(DevuriDailyEventManager.Prize.View, PrizeSize),
                new Column
                {
                    Gap = 10,
                    CrossAlign = null,
                    Grow = 1,
                    Children = [imageFullProgress, lblHint],
                },
                btnClaim,
            ],
        };
        return new PopupFrame("halloween_title", Close)
        {
            Margin = new(0, 130, 0, 0),
            Body = new Column
            {
                Gap = 14,
                CrossAlign = null,
                Children =
                [
                    new Row { Gap = 8, Children = [new Image(Icons.Time, 42) { BlocksTouches = false }, lblTimeLeft] },
                    prize,
                    .. missions.Select(static mission => mission.Row),
                    new CatcherOffer(),
                ],
            },
        };
    }

    protected override void OnEnable() => RunEverySecond(Reload);

    void Reload()
    {
        // At midnight, the missions start again, and an unclaimed prize is sent as a letter.
        NewDay.TryStart();
        lblTimeLeft.Text = Festival.Halloween.IsRunningAt(Now.AddDays(1)) ? "event_renews" : "end_in";
        lblTimeLeft.SecondsLeft = Festival.Halloween.IsRunning ? GameDay.SecondsLeft : 0;
        var progress = DevuriDailyEventManager.AverageProgress;
        var claimed = DevuriDailyEventManager.IsClaimed;
        foreach (var (mission, row) in missions)
            row.Show(mission.CurrentCount, mission.Target, isClaimed: mission.ProgressFraction == 1);
        imageFullProgress.Value = progress;
        imageFullProgress.Label.Text = MPHelper.FormatPercent(progress * 100);
        btnClaim.Active = DevuriDailyEventManager.CanClaimPrize;
        lblHint.Active = !btnClaim.Active;
        lblHint.Text = claimed ? "halloween_done" : "halloween_hint";
    }

    void ClaimPrize() =>
        DoubleClaimUI
            .OfferRewards(
                AdsSource.X2Event,
                "halloween_title",
                [DevuriDailyEventManager.Prize],
                DevuriDailyEventManager.Claim
            )
            .Closed += Reload;
}
