using SQLite;

namespace Tolvane.QV.Data;

/// <summary>
/// The row with the player's balances, campaign progress and counters. If it has changed, it is saved automatically at
/// the end of the frame, and <see cref="PlayerEvents.MoneyChanged"/> is raised.
/// </summary>
public sealed partial record PlayerDataModel
{
    [PrimaryKey, Unique]
    public int id { get; set; }

    /// <summary>The balance in coins.</summary>
    public double money { get; set; }

    /// <summary>The balance in gems.</summary>
    public int diamond { get; set; }

    /// <summary>The balance in stamina.</summary>
    public int stamina { get; set; }

    /// <summary>The level from the game configuration. Unused.</summary>
    public int level { get; set; }

    /// <summary>The player's VIP level. See <see cref="IsVip"/>.</summary>
    public int vipLevel { get; set; }

    /// <summary>
    /// The ID of the hero that represents the player, for example in front of the castle and on leaderboards. The squad
    /// for battles is independent of it.
    /// </summary>
    public int mainHero { get; set; }
    public string? name { get; set; }

    /// <summary>The number of stages won in the current zone, from 0 to 10.</summary>
    public int stageID { get; set; }

    /// <summary>The balance in raid tickets, which pay for a stage that is won without a battle.</summary>
    public int raidTicket { get; set; }

    /// <summary>The current zone of the campaign, from 1.</summary>
    public int zoneID { get; set; }

    /// <summary>The time at which the player last played, in the format of <see cref="SavedDate"/>.</summary>
    public string? lastTimePlay { get; set; }

    /// <summary>
    /// The number of daily gifts that the player has claimed, plus 1. Serves as the number of days played.
    /// </summary>
    public int loginDay { get; set; }

    /// <summary>The quest steps whose reward was claimed, as <c>quest.step</c> separated by underscores.</summary>
    public string? Quest { get; set; }

    /// <summary>
    /// The steps of daily quests whose reward was claimed today, in the same format as <see cref="Quest"/>.
    /// </summary>
    public string? DailyQuest { get; set; }

    /// <summary>
    /// The progress in the tutorials. 0 before the first battle, 9 or more after the basic tutorials.
    /// </summary>
    public int Tutorial { get; set; }

    /// <summary>The number of wooden boxes that the player can still open for free today.</summary>
    public int coinLootBox { get; set; }

    /// <summary>The number of silver boxes that the player can still open for free today.</summary>
    public int gemLootBox { get; set; }

    /// <summary>The time at which the player last opened a free wooden box.</summary>
    public string? timeCoinLootBoxOpen { get; set; }

    /// <summary>The time at which the player last opened a free silver box.</summary>
    public string? timeGemLootBoxOpen { get; set; }

    /// <summary>The number of rewards that the player has claimed from the star vault.</summary>
    public int starBonus { get; set; }

    /// <summary>1 if the refund for expensive hero upgrades in an early version was handled, otherwise 0.</summary>
    public int fixBug { get; set; }

    /// <summary>The total number of daily gifts that the player has claimed.</summary>
    public int gift7day { get; set; }

    /// <summary>1 if the player sees no banners and interstitial ads, otherwise 0.</summary>
    public int removeAds { get; set; }

    /// <summary>
    /// The number of boss hunts that the player has started today. Reset to 0 if the player buys a new set of hunts.
    /// </summary>
    public int bossHunterDaily { get; set; }

    /// <summary>
    /// The number of videos that the player has watched today for one more boss hunt each. Reset together with
    /// <see cref="bossHunterDaily"/>.
    /// </summary>
    public int numbAdsBossHunter { get; set; }

    /// <summary>The balance in research points, which pay for perks and cannons.</summary>
    public double reSearchPoint { get; set; }

    /// <summary>The balance in scrap, which pays for weapon upgrades.</summary>
    public double scrap { get; set; }

    /// <summary>1 while a tutorial is due on the home screen, otherwise 0.</summary>
    public int readyTutorial { get; set; }

    /// <summary>The balance in endless tokens, which pay for hero levels in the endless mode.</summary>
    public double token { get; set; }

    /// <summary>
    /// The balance in VIP tokens. One of them pays for a level of a hero or a weapon instead of coins or scrap.
    /// </summary>
    public int goldenStar { get; set; }

    /// <summary>The balance in arena energy, which matches cost.</summary>
    public int pvpEnergy { get; set; }
    public int pvpPoint { get; set; }

    /// <summary>The number of campaign stages that the player has won.</summary>
    internal int StagesWon => new StageId(zoneID, stageID).Number;

    /// <summary>Returns whether the player has won all stages of a city. The first city has the number 1.</summary>
    internal bool HasWonCity(int cityNumber) => StagesWon >= cityNumber * StageId.StagesPerCity;

    /// <summary>
    /// The factor by which rewards for gems or for watching videos are multiplied. It is 1 in the first zone and grows
    /// with the player's zone.
    /// </summary>
    internal int RewardFactor =>
        zoneID switch
        {
            <= 1 => 1,
            <= 5 => zoneID + 1,
            _ => 2 * zoneID - 5,
        };

    /// <summary>The lowest VIP level with the VIP pass.</summary>
    internal const int MinVipLevel = 2;

    /// <summary>Whether the player has the VIP pass, which automatically doubles many rewards.</summary>
    internal bool IsVip => vipLevel >= MinVipLevel;

    /// <summary>
    /// Allows the player to open five wooden boxes and one silver box for free. Called at the start of each
    /// day and for new players.
    /// </summary>
    public void ResetFreeBoxes()
    {
        coinLootBox = 5;
        gemLootBox = 1;
    }

    /// <summary>
    /// Returns the time at which the player last played, or null if they have never played. If the saved time is
    /// invalid, returns <paramref name="defaultTime"/>.
    /// </summary>
    internal DateTime? GetLastPlayed(DateTime defaultTime) =>
        string.IsNullOrEmpty(lastTimePlay) ? null : SavedDate.Parse(lastTimePlay) ?? defaultTime;
}
