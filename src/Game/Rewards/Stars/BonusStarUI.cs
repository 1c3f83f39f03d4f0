using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The star vault: a step for every ten stars, however long ago they were collected.</summary>
public sealed class BonusStarUI : BasePopup
{
    const int Steps = 31;
    const int Apart = 10;
    const int First = 5;
    const float Height = 1092;
    const double Wins = 0.5;

    readonly Column rows = new() { Gap = 14, Across = null };
    readonly ScrollView scroll;

    public BonusStarUI() => scroll = new() { Content = rows, Height = Height };

    static int Stars => GameStageManager.GetInstance().GetTotalStar();

    static int Goal(int step) => step == 0 ? First : step * Apart;

    static IEnumerable<Reward> Gifts(int step) =>
        [
            new Reward(Kind.Coins, step == 0 ? 2000 : step * 10_000 + 20_000).AtLeast(Wins),
            new(Kind.Gem, step == 0 ? 20 : step * 10),
        ];

    /// <summary>How many steps can be taken.</summary>
    static int Ready =>
        Enumerable
            .Range(Player.starBonus, Math.Max(0, Steps - Player.starBonus))
            .Count(static step => Stars >= Goal(step));

    public static void Register() =>
        HomeEntries.Register(
            new(HomePlace.Gifts, Feature.StarLadder, static () => PopupManager.Open<BonusStarUI>())
            {
                Here = static () => Player.starBonus < Steps,
                Ready = static () => Ready,
            }
        );

    protected override Widget Build() =>
        new PopupFrame("stars_vault", Close)
        {
            Body = new Column
            {
                Gap = 18,
                Across = null,
                Children = [new Label("stars_vault_hint", Style.Body) { Values = [Apart] }, scroll],
            },
        };

    protected override void OnEnable() => ReloadStar();

    void ReloadStar()
    {
        rows.DestroyChildrenNow();
        for (var i = 0; i < Steps; i++)
        {
            var step = i;
            var row = new LadderRow(StarMark.Of(Goal(step), Stars), Gifts(step)) { Claim = () => ClaimStarBonus(step) };
            row.Show(new(step == 0 ? 0 : Goal(step - 1), Goal(step), Stars, step < Player.starBonus));
            rows.Add(row);
        }
        scroll.Reveal((Widget)rows.All[Math.Min(Player.starBonus, Steps - 1)]);
    }

    /// <summary>Takes this step and all below it.</summary>
    void ClaimStarBonus(int step)
    {
        if (Stars < Goal(step) || step < Player.starBonus)
            return;
        var gifts = Enumerable.Range(Player.starBonus, step - Player.starBonus + 1).SelectMany(Gifts).ToArray();
        Player.starBonus = step + 1;
        var given = Reward.Give(gifts, CurrencySource.StarReward);
        ReloadStar();
        MainController.GetInstance().ShowPopupRewards(given);
    }
}

/// <summary>A star with the number that a step asks for.</summary>
static class StarMark
{
    const int Special = 25;

    public static Widget Of(int goal, int stars) =>
        new()
        {
            Children =
            [
                new Stars(of: 1, size: goal % Special == 0 ? 120 : 96)
                {
                    Anchor = new(0.5f, 0.5f),
                    Full = stars >= goal ? 1 : 0,
                },
                new Label(Numbers.Of(goal), Style.Value with { Size = 38 })
                {
                    Literal = true,
                    Anchor = new(0.5f, 0.55f),
                },
            ],
        };
}
