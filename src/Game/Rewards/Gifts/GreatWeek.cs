using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>Four weeks with greater gifts: a set of gear that the player chooses, a surprising ally, and a rare one at the end of each week.</summary>
public static class GreatWeek
{
    const int Coins = 250_000, Wins = 10, FirstWins = 2, Gems = 500, Ring = 408;

    public const int SetDay = 1, AllyDay = 2, ItemDay = 4, LastDay = 6;

    /// <summary>An epic weapon and rare armour for each class of heroes; all have the same ring.</summary>
    static readonly (int Weapon, int Armor)[] sets = [(12, 209), (16, 203), (15, 217)];
    public static int Sets => sets.Length;
    static readonly int[] lastAllies = [8, 9, 7, 6];

    /// <summary>Whom the player may meet on the third day, by zone: up to, but without.</summary>
    static int AlliesEnd => Player.zoneID switch { < 4 => 6, < 8 => 7, _ => 9 };

    /// <param name="day">Of all four weeks, from 0.</param>
    public static IReadOnlyList<Reward> Gifts(int day, int set = 0)
    {
        var week = day / DailyGifts.Week;
        return (day % DailyGifts.Week) switch
        {
            0 => [new Reward(Kind.Coins, (double)(week + 1) * RemoteSettingSaveGame.GetInstance().day1CoinsGift).AtLeast((week + 1) * FirstWins)],
            SetDay => [new(Kind.ItemWeapon, Id: sets[set].Weapon), new(Kind.ItemArmor, Id: sets[set].Armor), new(Kind.ItemArtifact, Id: Ring)],
            AllyDay => [new(Kind.AllyHero, Id: Chance.Range(3, AlliesEnd))],
            3 => [new Reward(Kind.Coins, Coins).AtLeast(Wins)],
            ItemDay => [new(Kind.ItemArtifact, Id: Item(week))],
            5 => [new(Kind.Gem, Gems)],
            _ => [new(Kind.AllyHero, Id: lastAllies[week])],
        };
    }

    /// <summary>An epic item that suits the player's main hero.</summary>
    static int Item(int week) => (week, Player.mainHero) switch
    {
        (0, 3) => 218, (0, 2) => 204, (0, _) => 211,
        (2, _) => 403,
        (_, 3) => 25, (_, 2) => 14, _ => 13,
    };

    /// <summary>What only the day itself decides has a name instead of a picture of its own.</summary>
    public static RewardView? Preview(int day) => (day % DailyGifts.Week) switch
    {
        SetDay => new("noto:wrapped-gift", "rare_set", Rarity: Rarity.Rare),
        AllyDay => new("noto:handshake", "random_allies", Rarity: Rarity.Rare),
        _ => Gifts(day)[0].View,
    };
}
