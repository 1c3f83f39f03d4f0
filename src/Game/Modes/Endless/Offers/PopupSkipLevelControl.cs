namespace Tolvane.QV.Modes;

/// <summary>
/// The popup that offers shortcuts to later kilometres. They include the tokens of all kilometres from the first to the
/// destination. The shortest one is free.
/// </summary>
public sealed class PopupSkipLevelControl : BasePopup
{
    const int numbLevelSkipNormal = 10;
    const int numbLevelSkipADS = 20;
    const int numbLevelSkipIAP = 50;
    const int FirstOfferKm = 2;
    const int PackId = 706;
    const int MediumShortcutPrice = 50;
    const int LongShortcutPrice = 300;

    /// <summary>
    /// Sizes on the page: the space for the squad's leader, the space above the list, the widths of the frame's upper
    /// and lower edges, and the width of the road.
    /// </summary>
    const float LeaderHeight = 250,
        TopMargin = 16,
        FrameEdge = 21,
        FrameBottomEdge = 27,
        RoadWidth = 750;

    readonly Mask road = new();

    static int CurrentKm => EndlessRun.SavedRun.numbKm;

    /// <summary>
    /// Returns the kilometre to which a shortcut leads. This is <paramref name="baseKilometre"/> plus the bonus from a
    /// research skill.
    /// </summary>
    static int GetTargetKilometre(int baseKilometre) =>
        baseKilometre + ReSearchSkillManager.GetInstance().GetLevelSkip();

    /// <summary>
    /// Whether shortcuts to later kilometres are available at the player's current kilometre. They are not available
    /// after the end of the round, because the player would lose the kilometres and tokens by claiming the prizes.
    /// </summary>
    public static bool AreShortcutsAvailable =>
        CurrentKm is >= FirstOfferKm and < numbLevelSkipIAP && !EndlessRound.IsOver;

    /// <summary>
    /// Returns whether the popup with shortcuts opens automatically when the player reaches the given kilometre.
    /// </summary>
    public static bool OpensAutomaticallyAt(int kilometre) => kilometre is FirstOfferKm or 10 or 25 or 35;

    /// <summary>Registers the pack in the shop that contains the longest shortcut.</summary>
    public static void Register() =>
        PackServices.Register(
            new(PackId)
            {
                Apply = static km =>
                    DevuriEndlessManager.SkipToLevel(
                        Math.Max(
                            GetTargetKilometre(numbLevelSkipIAP),
                            int.TryParse(km, out var orderedKm) ? orderedKm : 0
                        )
                    ),
                Icon = "noto:fast-forward-button",
            }
        );

    protected override void OnEnable() => RunEverySecond(CloseIfRoundIsOver);

    /// <summary>Closes the popup if the round has ended while it was open.</summary>
    void CloseIfRoundIsOver()
    {
        if (!EndlessRound.IsOver)
            return;
        Close();
        if (EndlessRound.HasPrizes)
            MainController.GetInstance().ShowAlert("", "endless_round_claim", Icons.EndlessToken);
    }

    // Close the popup after a purchase, because the battle only restarts when no popup is open.
    protected override Widget Build() =>
        new PopupFrame("skip_title", Close)
        {
            Body = new Column
            {
                Gap = 20,
                Children =
                [
                    new Platform.Frame("ui/cell-rare")
                    {
                        Padding = new(FrameEdge, FrameEdge, FrameEdge, FrameBottomEdge),
                        Children = [road],
                    },
                    new CountDown("endless_round_reset", Style.Soft) { SecondsLeft = EndlessRound.SecondsLeft },
                ],
            },
            Components =
            [
                new PurchaseWatcher(pack =>
                {
                    if (pack.packID == PackId)
                        Close();
                }),
            ],
        };

    /// <summary>Shows the shortcuts that lead beyond the current kilometre.</summary>
    public void CheckLevel()
    {
        road.DestroyChildrenNow();
        // The longest shortcut is at the top.
        var entries = new Column
        {
            CrossAlign = null,
            MainAlign = 0,
            Padding = new(0, TopMargin, 0, 0),
        };
        if (CurrentKm < numbLevelSkipIAP)
            entries.Add(
                new ShortcutEntry(
                    GetTargetKilometre(numbLevelSkipIAP),
                    isBest: true,
                    CreateGemButton(numbLevelSkipIAP, LongShortcutPrice),
                    new PackButton(PackId, choice: static () => Numbers.Format(GetTargetKilometre(numbLevelSkipIAP)))
                )
            );
        if (CurrentKm < GetTargetKilometre(numbLevelSkipADS))
            entries.Add(
                new ShortcutEntry(
                    GetTargetKilometre(numbLevelSkipADS),
                    isBest: false,
                    Player.IsVip
                        ? CreateFreeButton(numbLevelSkipADS)
                        : CreateGemButton(numbLevelSkipADS, MediumShortcutPrice)
                )
            );
        if (CurrentKm < GetTargetKilometre(numbLevelSkipNormal))
            entries.Add(
                new ShortcutEntry(
                    GetTargetKilometre(numbLevelSkipNormal),
                    isBest: false,
                    CreateFreeButton(numbLevelSkipNormal)
                )
            );
        road.Height = entries.ChildNodes.Count * ShortcutEntry.EntryHeight + LeaderHeight + TopMargin;
        road.Add(
            new Image("scene/field-" + EndlessMode.GetBackgroundName(CurrentKm), RoadWidth)
            {
                Height = null,
                Anchor = new(0.5f, 1),
                BlocksTouches = false,
            }
        );
        road.Add(entries);
        road.Add(CreateLeader());
    }

    static Row CreateLeader()
    {
        var leader = new HeroOutGameUI(1) { Width = 220, Height = LeaderHeight };
        if (Squad.Members.FirstOrDefault() is { } hero)
            leader.setHeroData(hero);
        return new()
        {
            Anchor = new(0.5f, 1),
            Children = [leader, new Label("endless_km", Style.Title) { Values = [CurrentKm] }],
        };
    }

    PrimaryButton CreateFreeButton(int baseKilometre) =>
        new("skip_free") { Height = 104, Clicked = () => TakeShortcut(baseKilometre) };

    MoneyButton CreateGemButton(int baseKilometre, int gemPrice) =>
        new(gemPrice)
        {
            Height = 96,
            Clicked = () =>
                PurchaseConfirmation.AskToSpendGems(
                    "skip_title",
                    gemPrice,
                    CurrencySpendSource.SkipLevel,
                    () => TakeShortcut(baseKilometre)
                ),
        };

    /// <summary>
    /// Closes the popup and moves the player forward in the endless mode, without charging anything. The destination is
    /// <paramref name="baseKilometre"/> plus the bonus from a research skill. Returns false if the round has ended in
    /// the meantime, so that the player doesn't pay.
    /// </summary>
    bool TakeShortcut(int baseKilometre)
    {
        Close();
        if (EndlessRound.IsOver)
            return false;
        DevuriEndlessManager.SkipToLevel(GetTargetKilometre(baseKilometre));
        return true;
    }
}
