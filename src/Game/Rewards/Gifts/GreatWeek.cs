using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// The gifts of the four great weeks, which are special weeks with better gifts in <see cref="DailyGifts"/>. Each week
/// has a set of gear that the player chooses, a random ally, and a rare ally on the last day.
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
    /// The index of the first gear set whose weapon the player's main hero can use, or 0 if there is none.
    /// </summary>
    public static int RecommendedSetIndex =>
        Game.GetMainHeroWithId(Player.mainHero) is { } hero
            ? Math.Max(
                0,
                Array.FindIndex(Design.sets, set => HeroEquipment.Fits(Game.GetItemWithId(set.weapon)!, hero))
            )
            : 0;

    /// <summary>
    /// The upper limit for the ID of the random ally in the gift calendar. The ID is always lower than this number,
    /// which rises with the player's zone.
    /// </summary>
    static int AllyIdLimit =>
        Player.zoneID switch
        {
            < 4 => 6,
            < 8 => 7,
            _ => 9,
        };

    /// <summary>
    /// Returns the gifts for a day in the four great weeks, with <paramref name="dayIndex" /> from 0 to 27. On days
    /// with a choice of gear sets, <paramref name="setIndex" /> is the chosen one.
    /// </summary>
    /// <returns>The gifts. The ally of each third day is random, so each call can return another one.</returns>
    public static IReadOnlyList<Reward> GetGifts(int dayIndex, int setIndex = 0)
    {
        var week = dayIndex / DailyGifts.DaysPerWeek;
        return (dayIndex % DailyGifts.DaysPerWeek) switch
        {
            0 =>
            [
                new Reward(
                    Kind.Coins,
                    (double)(week + 1) * RemoteSettingSaveGame.GetInstance().day1CoinsGift
                ).WorthAtLeast((week + 1) * MinWinsOnFirstDay),
            ],
            SetDay =>
            [
                new(Kind.ItemWeapon, Id: Design.sets[setIndex].weapon),
                new(Kind.ItemArmor, Id: Design.sets[setIndex].armor),
                new(Kind.ItemArtifact, Id: Design.ring),
            ],
            AllyDay => [new(Kind.AllyHero, Id: GameRandom.Range(3, AllyIdLimit))],
            3 => [new Reward(Kind.Coins, Design.coins).WorthAtLeast(MinWins)],
            ItemDay => [new(Kind.ItemArtifact, Id: GetEpicItemId(week))],
            5 => [new(Kind.Gem, Design.gems)],
            _ => [new(Kind.AllyHero, Id: Design.lastAllies[week])],
        };
    }

    /// <summary>
    /// Returns the ID of the epic item in the gifts of a great week, which suits the player's main hero.
    /// <paramref name="weekIndex" /> is from 0 to 3.
    /// </summary>
    static int GetEpicItemId(int weekIndex) =>
        Player.mainHero switch
        {
            2 => Design.items[weekIndex].hero2,
            3 => Design.items[weekIndex].hero3,
            _ => Design.items[weekIndex].others,
        };

    /// <summary>
    /// Returns the gift that the calendar shows for a day in the four great weeks, with <paramref name="dayIndex" />
    /// from 0 to 27. Gear sets and random allies have a general icon and name. Returns null if the gift doesn't exist.
    /// </summary>
    public static RewardView? GetPreview(int dayIndex) =>
        (dayIndex % DailyGifts.DaysPerWeek) switch
        {
            SetDay => new("noto:wrapped-gift", "rare_set", Rarity: Rarity.Rare),
            AllyDay => new("noto:handshake", "random_allies", Rarity: Rarity.Rare),
            _ => GetGifts(dayIndex)[0].View,
        };
}
