using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// The gifts of the four great weeks in <see cref="DailyGifts"/>. Each week has a set of gear that the player chooses,
/// a random ally, and a rare ally on the last day.
/// </summary>
public static class GreatWeek
{
    const int MinWins = 10;
    const int MinWinsOnFirstDay = 2;

    /// <summary>The index of the day with a gear set that the player chooses.</summary>
    public const int SetDay = 1;

    /// <summary>The index of the day with a random ally.</summary>
    public const int AllyDay = 2;

    /// <summary>The index of the day with an epic item for the main hero.</summary>
    public const int ItemDay = 4;

    /// <summary>The index of the last day, which has a rare ally.</summary>
    public const int LastDay = 6;

    static GreatWeekAssetData Design => DesignAsset.Get<GreatWeekAssetData>();
    public static int SetCount => Design.sets.Length;

    /// <summary>
    /// The index of the first set whose weapon the player's main hero can use, or 0 if there is none.
    /// </summary>
    public static int BestSet =>
        Game.GetMainHeroWithId(Player.mainHero) is { } hero
            ? Math.Max(
                0,
                Array.FindIndex(Design.sets, set => HeroEquipment.Fits(Game.GetItemWithId(set.weapon)!, hero))
            )
            : 0;

    /// <summary>The exclusive upper limit for the ID of the random ally. Depends on the player's zone.</summary>
    static int AllyIdLimit =>
        Player.zoneID switch
        {
            < 4 => 6,
            < 8 => 7,
            _ => 9,
        };

    /// <summary>
    /// Returns the gifts of a day. The ally of the third day is random, so each call can return another one.
    /// </summary>
    /// <param name="day">The index of the day within all four weeks.</param>
    /// <param name="setIndex">The index of the gear set that the player has chosen.</param>
    public static IReadOnlyList<Reward> GetGifts(int day, int setIndex = 0)
    {
        var week = day / DailyGifts.DaysPerWeek;
        return (day % DailyGifts.DaysPerWeek) switch
        {
            0 =>
            [
                new Reward(
                    Kind.Coins,
                    (double)(week + 1) * RemoteSettingSaveGame.GetInstance().day1CoinsGift
                ).AtLeastWins((week + 1) * MinWinsOnFirstDay),
            ],
            SetDay =>
            [
                new(Kind.ItemWeapon, Id: Design.sets[setIndex].weapon),
                new(Kind.ItemArmor, Id: Design.sets[setIndex].armor),
                new(Kind.ItemArtifact, Id: Design.ring),
            ],
            AllyDay => [new(Kind.AllyHero, Id: GameRandom.Range(3, AllyIdLimit))],
            3 => [new Reward(Kind.Coins, Design.coins).AtLeastWins(MinWins)],
            ItemDay => [new(Kind.ItemArtifact, Id: GetItemId(week))],
            5 => [new(Kind.Gem, Design.gems)],
            _ => [new(Kind.AllyHero, Id: Design.lastAllies[week])],
        };
    }

    /// <summary>Returns the ID of an epic item that suits the player's main hero.</summary>
    static int GetItemId(int week) =>
        Player.mainHero switch
        {
            2 => Design.items[week].hero2,
            3 => Design.items[week].hero3,
            _ => Design.items[week].others,
        };

    /// <summary>
    /// Returns the gift of a day as shown on the calendar. Gear sets and random allies have a general icon and name.
    /// </summary>
    public static RewardView? GetPreview(int day) =>
        (day % DailyGifts.DaysPerWeek) switch
        {
            SetDay => new("noto:wrapped-gift", "rare_set", Rarity: Rarity.Rare),
            AllyDay => new("noto:handshake", "random_allies", Rarity: Rarity.Rare),
            _ => GetGifts(day)[0].View,
        };
}
