using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>
/// The popup with eight prizes. The player watches a video to win one of them at random, once per popup.
/// </summary>
public sealed class PopupLuckyLootBoxControl : BasePopup
{
    const int SlotCount = 8;
    const int Columns = 3;
    const int RandomRange = 20;
    const int MinSteps = 58;
    const int MaxSteps = 77;
    const double FirstStepSeconds = 0.15;
    const double FastStepSeconds = 0.06;
    const double StepChangeSeconds = 0.01;
    const double SecondsAtPrize = 0.5;
    const double MinTokens = 50_000;
    const double CoinAmount = 20_000;
    const double MinTokenWins = 0.5;
    const double MinScrapWins = 2;
    const double MinCoinWins = 2;
    const double MinResearchWins = 1;

    /// <summary>
    /// The weapons and heroes that can be offered, by the highest campaign zone for which they apply.
    /// </summary>
    static readonly (int Zone, int[] Weapons, int[] Heroes)[] offersByZone =
    [
        (4, [4, 6, 8, 10], [1, 2, 3, 4]),
        (6, [8, 10, 11, 12], [3, 4, 5, 6]),
        (8, [12, 13, 14, 15], [5, 6, 7, 8]),
        (10, [14, 15, 16, 17, 18, 19, 20], [5, 6, 7, 8, 9]),
        (int.MaxValue, [16, 17, 18, 19, 20, 21, 22], [5, 6, 7, 8, 9]),
    ];

    /// <summary>
    /// The slots that win, by the upper limit of a random number from 0 to 1. The slot with index 1 never wins.
    /// </summary>
    static readonly (double MaxValue, int Slot)[] chances =
    [
        (0.4, 0),
        (0.5, 2),
        (0.55, 3),
        (0.65, 4),
        (0.75, 5),
        (0.95, 6),
        (1, 7),
    ];

    /// <summary>The positions of the slots in the grid, clockwise around its centre.</summary>
    static readonly int[] gridPositions = [0, 1, 2, 5, 8, 7, 6, 3];

    readonly Reward[] prizes = [.. DrawPrizes()];
    readonly BonusItemUI[] cells;
    readonly VideoButton btnSpin = new(AdsSource.Spin_Endless, "loot_spin") { Height = 128, Grow = 1 };

    public PopupLuckyLootBoxControl()
    {
        cells = [.. prizes.Select(static prize => new BonusItemUI(prize.View, 200))];
        btnSpin.Watched = Spin;
    }

    protected override Widget Build()
    {
        var gridCells = new Widget[SlotCount + 1];
        for (var slot = 0; slot < SlotCount; slot++)
            gridCells[gridPositions[slot]] = cells[slot];
        gridCells[SlotCount / 2] = new Image("chests/chest-4-golden", 170);
        return new PopupFrame("loot_title", Close)
        {
            Body = new Column
            {
                Gap = 24,
                Children =
                [
                    new Label("loot_hint"),
                    new Grid
                    {
                        Columns = Columns,
                        Gap = 20,
                        Children = [.. gridCells],
                    },
                ],
            },
            Buttons = [btnSpin],
        };
    }

    protected override void OnStart() => HighlightSlot(0);

    static IEnumerable<Reward> DrawPrizes()
    {
        var km = EndlessRun.SavedRun.numbKm;
        var offers = Array.Find(offersByZone, static entry => Player.zoneID <= entry.Zone);
        return
        [
            new Reward(Kind.EndlessToken, MinTokens).WorthAtLeast(MinTokenWins),
            new Reward(Kind.Scrap, km / 10 * 500 + 500).WorthAtLeast(MinScrapWins),
            new(Kind.InGameSkill, 2, 3),
            new(Kind.MainHero, Id: Pick(offers.Heroes)),
            new Reward(Kind.ResearchPoint, km / 10 * 100 + 500).WorthAtLeast(MinResearchWins),
            new Reward(Kind.Coins, CoinAmount).WorthAtLeast(MinCoinWins),
            new(Kind.InGameSkill, 3, 4),
            new(Kind.ItemWeapon, Id: Pick(offers.Weapons)),
        ];
    }

    static int Pick(int[] ids) => ids[GameRandom.Range(0, RandomRange) % ids.Length];

    /// <summary>
    /// Returns the index of the prize that wins in the lucky draw. <paramref name="randomValue"/> is a random number
    /// from 0 to 1.
    /// </summary>
    public static int GetWinningSlot(double randomValue) =>
        Array.Find(chances, chance => randomValue <= chance.MaxValue).Slot;

    /// <summary>
    /// Selects one of the displayed prizes at random, gives it to the player and starts the animation that reveals it.
    /// Doesn't charge the player.
    /// </summary>
    void Spin()
    {
        var slot = GetWinningSlot(GameRandom.NextDouble());
        var rewards = Reward.Give([prizes[slot]], CurrencySource.LuckySpin);
        IsBusy = true;
        btnSpin.IsInteractable = false;
        Run(Spinning(slot, rewards));
    }

    /// <summary>
    /// Moves the highlight around the prizes until it stops at the winning slot. It accelerates at first, then slows
    /// down.
    /// </summary>
    IEnumerator<Wait> Spinning(int slot, IReadOnlyList<RewardView> rewards)
    {
        var fastSteps = GameRandom.Cosmetic.Range(MinSteps, MaxSteps);
        for (var step = 0; step < fastSteps + SlotCount || step % SlotCount != slot; step++)
        {
            HighlightSlot(step);
            yield return Wait.RealSeconds(
                step < SlotCount
                    ? FirstStepSeconds - StepChangeSeconds * step
                    : FastStepSeconds + StepChangeSeconds * Math.Max(0, step - fastSteps)
            );
        }
        HighlightSlot(slot);
        yield return Wait.RealSeconds(SecondsAtPrize);
        IsBusy = false;
        Close();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }

    void HighlightSlot(int step)
    {
        for (var slot = 0; slot < SlotCount; slot++)
            cells[slot].IsSelected = slot == step % SlotCount;
    }
}
