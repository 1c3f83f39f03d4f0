using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The popup of the star vault, with a reward for every ten stars.</summary>
public sealed class BonusStarUI : BasePopup
{
    const int StepCount = 31;
    const int StarsPerStep = 10;
    const int FirstGoal = 5;
    const float Height = 1092;
    const double MinWins = 0.5;

    readonly Column rows = new() { Gap = 14, CrossAlign = null };
    readonly ScrollView scroll;

    public BonusStarUI() => scroll = new() { Content = rows, Height = Height };

    static int TotalStars => GameStageManager.GetInstance().GetTotalStar();

    static int GetGoal(int step) => step == 0 ? FirstGoal : step * StarsPerStep;

    static IEnumerable<Reward> GetGifts(int step) =>
        [
            new Reward(Kind.Coins, step == 0 ? 2000 : step * 10_000 + 20_000).WorthAtLeast(MinWins),
            new(Kind.Gem, step == 0 ? 20 : step * 10),
        ];

    /// <summary>The number of unclaimed rewards for which the player has enough stars.</summary>
    static int ClaimableCount =>
        Enumerable
            .Range(Player.starBonus, Math.Max(0, StepCount - Player.starBonus))
            .Count(static step => TotalStars >= GetGoal(step));

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Gifts, Feature.StarLadder, static () => PopupManager.Open<BonusStarUI>())
            {
                IsOffered = static () => Player.starBonus < StepCount,
                GetClaimableCount = static () => ClaimableCount,
            }
        );

    protected override Widget Build() =>
        new PopupFrame("stars_vault", Close)
        {
            Body = new Column
            {
                Gap = 18,
                CrossAlign = null,
                Children = [new Label("stars_vault_hint", Style.Body) { Values = [StarsPerStep] }, scroll],
            },
        };

    protected override void OnEnable() => ReloadStar();

    void ReloadStar()
    {
        rows.DestroyChildrenNow();
        for (var i = 0; i < StepCount; i++)
        {
            var step = i;
            var row = new MilestoneRow(StarMark.Create(GetGoal(step), TotalStars), GetGifts(step))
            {
                ClaimClicked = () => ClaimStarBonus(step),
            };
            row.Show(new(step == 0 ? 0 : GetGoal(step - 1), GetGoal(step), TotalStars, step < Player.starBonus));
            rows.Add(row);
        }
        scroll.ScrollIntoView((Widget)rows.ChildNodes[Math.Min(Player.starBonus, StepCount - 1)]);
    }

    /// <summary>
    /// Gives the player the reward with the index <paramref name="step"/> and all unclaimed ones before it.
    /// </summary>
    void ClaimStarBonus(int step)
    {
        if (TotalStars < GetGoal(step) || step < Player.starBonus)
            return;
        var gifts = Enumerable.Range(Player.starBonus, step - Player.starBonus + 1).SelectMany(GetGifts).ToArray();
        Player.starBonus = step + 1;
        var rewards = Reward.Give(gifts, CurrencySource.StarReward);
        ReloadStar();
        MainController.GetInstance().ShowPopupRewards(rewards);
    }
}

/// <summary>An icon for a milestone, with the number of stars that it needs.</summary>
static class StarMark
{
    const int LargeStarInterval = 25;

    /// <summary>
    /// Creates a star icon that shows the number of stars needed for a milestone. The star is filled if the player has
    /// at least that many.
    /// </summary>
    public static Widget Create(int requiredStars, int playerStars) =>
        new()
        {
            Children =
            [
                new Stars(total: 1, size: requiredStars % LargeStarInterval == 0 ? 120 : 96)
                {
                    Anchor = new(0.5f, 0.5f),
                    Filled = playerStars >= requiredStars ? 1 : 0,
                },
                new Label(Numbers.Format(requiredStars), Style.Value with { Size = 38 })
                {
                    IsLiteral = true,
                    Anchor = new(0.5f, 0.55f),
                },
            ],
        };
}
