using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The free shares of a currency, and how far the player is with the gifts for watched videos.</summary>
public sealed class FreeStuffControl : BasePopup
{
    const float Cell = 168;
    const float ButtonTall = 144;

    readonly IReadOnlyList<FreeStuff> open =
    [
        .. FreeStuffManager.All.Where(static stuff =>
            (stuff.Opens == Feature.FreeGifts || Opens.IsOpen(stuff.Opens)) && Worth.IsSold(stuff.Kind)
        ),
    ];
    readonly Choice choice;
    readonly Grid steps = new()
    {
        Columns = 3,
        Gap = 18,
        Fills = true,
    };
    readonly VideoButton btnAds = new(AdsSource.Resource_Free, "free_watch") { Height = ButtonTall, Width = 520 };
    readonly MoneyButton btnCash = new(FreeStuff.Gems, word: "claim") { Height = ButtonTall, Width = 520 };
    readonly CountDown lblTime = new("free_next", Style.Large);
    readonly Widget milestone = new();

    static FreeStuffManager Manager => FreeStuffManager.GetInstance();
    FreeStuff Stuff => open[choice.Chosen];

    public FreeStuffControl()
    {
        choice = new([.. open.Select(static stuff => stuff.Name)])
        {
            Active = open.Count > 1,
            Changed = _ => ReloadData(),
        };
        btnAds.Watched = () => Take();
        btnCash.Clicked = Buy;
        lblTime.Ended = ReloadData;
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomePlace.Gifts, Feature.FreeGifts, static () => MainController.GetInstance().ShowPopupFreeStuff())
            {
                Clock = static () =>
                    Manager.Left(FreeStuffManager.All[0]) is var left and > 0
                        ? Texts.Of("free_next", MPHelper.ForMatTimeCounter((int)left))
                        : "",
                State = static () => Manager.Left(FreeStuffManager.All[0]) > 0 ? "" : Texts.Of("free_watch"),
            }
        );

    protected override Widget Build() =>
        new PopupFrame("free_title", Close)
        {
            Body = new Column
            {
                Gap = Style.Gap,
                Across = null,
                Children =
                [
                    choice,
                    steps,
                    new Widget { Height = ButtonTall, Children = [new Row { Children = [btnAds, btnCash, lblTime] }] },
                    milestone,
                ],
            },
        };

    protected override void OnEnable()
    {
        ReloadData();
        EachSecond(EndWithRound);
    }

    /// <summary>Closes the page when the round ends while its tokens are shown: they would go with the round, and a video would be watched for nothing.</summary>
    void EndWithRound()
    {
        if (Worth.IsSold(Stuff.Kind))
            return;
        Close();
        MainController.GetInstance().ShowAlert("", "endless_round_claim", Signs.EndlessToken);
    }

    /// <summary>Shows this currency first, if it is among them.</summary>
    public void Choose(Kind wanted) =>
        choice.Chosen =
            open.TakeWhile(stuff => stuff.Kind != wanted).Count() is var place && place < open.Count ? place : 0;

    void ReloadData()
    {
        var row = Manager.GetFreeStuffDBModel(Stuff);
        var left = Manager.Left(Stuff);
        steps.DestroyChildrenNow();
        for (var i = 0; i < Stuff.Amounts.Length; i++)
            steps.Add(
                new DailyBonusItemUI(
                    i + 1,
                    Stuff.Share(i).View,
                    i < row.step ? GiftState.Taken
                        : i == row.step && left == 0 ? GiftState.Today
                        : GiftState.Coming,
                    Cell,
                    "free_share"
                )
            );
        lblTime.Active = left > 0;
        btnCash.Active = left == 0 && Stuff.IsPaid(row.step);
        btnAds.Active = left == 0 && !Stuff.IsPaid(row.step);
        if (left > 0)
            lblTime.Left = left;
        milestone.DestroyChildrenNow();
        if (VideoMilestones.Next is { } next)
            milestone.Add(
                new Column
                {
                    Gap = 10,
                    Across = null,
                    Children =
                    [
                        new Label("video_total") { Values = [VideoMilestones.Watched] },
                        VideoMilestones.Row(next, ReloadData),
                    ],
                }
            );
    }

    void Buy()
    {
        var share = Stuff.Share(Manager.GetFreeStuffDBModel(Stuff).step);
        GemQuestion.Exchange(share.View!.Picture, share.Amount, FreeStuff.Gems, Stuff.Use, Take);
    }

    bool Take()
    {
        var given = Manager.Take(Stuff);
        ReloadData();
        MainController.GetInstance().ShowPopupRewards(given);
        return given.Count > 0;
    }
}
