using System.Text.Json;

namespace Tolvane.QV.Data;

/// <summary>
/// The balances, rows and settings of a new player. The fields for lives, moves, time, tile scores and in-app items are
/// unused.
/// </summary>
[Within(0)]
public sealed class GameConfiguration
{
    public int maxLives;
    public int timeToNextLife;
    public int livesRefillCost;
    public int initialCoins;

    /// <summary>The initial balance in gems.</summary>
    public int initialDiamond;

    /// <summary>The initial balance in stamina.</summary>
    public int initialEnergy;
    public int initialLevel;
    public int initialViplevel;
    public int numExtraMoves;
    public int extraMovesCost;
    public int numExtraTime;
    public int extraTimeCost;
    public int defaultTileScore;
    public List<IapItem> iapItems = [];
    public int rewardedAdCoins;

    /// <summary>The ID of the first main hero.</summary>
    public int firstHero = 1;

    /// <summary>The item ID of the first weapon.</summary>
    public int firstWeapon = 1;

    /// <summary>The initial values of <see cref="Stored.ForPlayer(string)"/>, by key.</summary>
    public Dictionary<string, double> firstValues = [];

    /// <summary>The initial rows of the save as JSON, by the name of the table.</summary>
    public Dictionary<string, List<JsonElement>> firstRows = [];
}

/// <summary>An item for sale. Part of the file format, but unused.</summary>
public sealed class IapItem
{
    public string storeId = "";
    public int numCoins;
    public int discount;
    public bool mostPopular;
    public bool bestValue;
    public CoinIcon coinIcon;
    public int numbDiamond;
    public int numbEnergy;
}

/// <summary>The icon of an <see cref="IapItem"/>.</summary>
public enum CoinIcon
{
    VerySmall,
    Small,
    MediumSmall,
    MediumLarge,
    Large,
    VeryLarge,
}
