using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The popup with free shares of several currencies, and the next gift for watched videos.</summary>
public sealed class FreeStuffControl : BasePopup
{
    const float CellSize = 168;
    const float ButtonHeight = 144;

    readonly List<FreeStuff> available =
    [
        .. FreeStuffManager.All.Where(static stuff =>
            (stuff.RequiredFeature == Feature.FreeGifts || Features.IsUnlocked(stuff.RequiredFeature))
            && CurrencyValue.IsForSale(stuff.Kind)
        ),
    ];
    readonly SegmentedControl choice;
    readonly Grid steps = new()
    {
        Columns = 3,
        Gap = 18,
        StretchesCells = true,
    };
    readonly VideoButton btnAds = new(AdsSource.Resource_Free, "free_watch") { Height = ButtonHeight, Width = 520 };
    readonly MoneyButton btnCash = new(FreeStuff.GemPrice, textKey: "claim") { Height = ButtonHeight, Width = 520 };
    readonly CountDown lblTime = new("free_next", Style.Large);
    readonly Widget milestone = new();

    static FreeStuffManager Manager => FreeStuffManager.GetInstance();
    FreeStuff SelectedStuff => available[choice.SelectedIndex];

    public FreeStuffControl()
    {
        choice = new([.. available.Select(static stuff => stuff.Name)])
        {
            Active = available.Count > 1,
            Changed = _ => ReloadData(),
        };
        btnAds.Watched = () => Claim();
        btnCash.Clicked = Buy;
        lblTime.Ended = ReloadData;
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Gifts, Feature.FreeGifts, static () => MainController.GetInstance().ShowPopupFreeStuff())
            {
                GetTimeText = static () =>
                {
                    var secondsLeft = Manager.GetSecondsLeft(FreeStuffManager.All[0]);
                    return secondsLeft > 0
                        ? Texts.Localize("free_next", MPHelper.ForMatTimeCounter((int)secondsLeft))
                        : "";
                },
                GetStatusText = static () =>
                    Manager.GetSecondsLeft(FreeStuffManager.All[0]) > 0 ? "" : Texts.Localize("free_watch"),
            }
        );

    protected override Widget Build() =>
        new PopupFrame("free_title", Close)
        {
            Body = new Column
            {
                Gap = Style.DefaultGap,
                CrossAlign = null,
                Children =
                [
                    choice,
                    steps,
                    new Widget
                    {
                        Height = ButtonHeight,
                        Children = [new Row { Children = [btnAds, btnCash, lblTime] }],
                    },
                    milestone,
                ],
            },
        };

    protected override void OnEnable()
    {
        ReloadData();
        RunEverySecond(CloseIfExpiring);
    }

    /// <summary>
    /// Closes the popup if the selected currency is about to expire. This prevents the player from watching a video for
    /// tokens that would be lost when the round in endless mode ends.
    /// </summary>
    void CloseIfExpiring()
    {
        if (CurrencyValue.IsForSale(SelectedStuff.Kind))
            return;
        Close();
        MainController.GetInstance().ShowAlert("", "endless_round_claim", Icons.EndlessToken);
    }

    /// <summary>
    /// Selects the currency whose free portions the popup shows. If the popup doesn't offer
    /// <paramref name="currency"/>, selects the first one instead.
    /// </summary>
    public void SelectCurrency(Kind currency) =>
        choice.SelectedIndex = Math.Max(0, available.FindIndex(stuff => stuff.Kind == currency));

    void ReloadData()
    {
        var row = Manager.GetFreeStuffDBModel(SelectedStuff);
        var secondsLeft = Manager.GetSecondsLeft(SelectedStuff);
        steps.DestroyChildrenNow();
        for (var i = 0; i < SelectedStuff.Amounts.Length; i++)
            steps.Add(
                new DailyBonusItemUI(
                    i + 1,
                    SelectedStuff.GetPortion(i).View,
                    i < row.step ? GiftState.Taken
                        : i == row.step && secondsLeft == 0 ? GiftState.Today
                        : GiftState.Coming,
                    CellSize,
                    "free_share"
                )
            );
        lblTime.Active = secondsLeft > 0;
        btnCash.Active = secondsLeft == 0 && SelectedStuff.CostsGems(row.step);
        btnAds.Active = secondsLeft == 0 && !SelectedStuff.CostsGems(row.step);
        if (secondsLeft > 0)
            lblTime.SecondsLeft = secondsLeft;
        milestone.DestroyChildrenNow();
        if (VideoMilestones.NextGift is { } next)
            milestone.Add(
                new Column
                {
                    Gap = 10,
                    CrossAlign = null,
                    Children =
                    [
                        new Label("video_total") { Values = [VideoMilestones.WatchedVideos] },
                        VideoMilestones.CreateRow(next, ReloadData),
                    ],
                }
            );
    }

    void Buy()
    {
        var share = SelectedStuff.GetPortion(Manager.GetFreeStuffDBModel(SelectedStuff).step);
        PurchaseConfirmation.AskToExchange(
            share.View!.Icon,
            share.Amount,
            FreeStuff.GemPrice,
            SelectedStuff.SpendSource,
            Claim
        );
    }

    bool Claim()
    {
        var rewards = Manager.ClaimNext(SelectedStuff);
        ReloadData();
        MainController.GetInstance().ShowPopupRewards(rewards);
        return rewards.Count > 0;
    }
}
