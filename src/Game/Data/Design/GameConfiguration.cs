using System.Text.Json;

namespace Tolvane.QV.Data;

/// <summary>What a new player starts with.</summary>
[Within(0)]
public sealed class GameConfiguration
{
    public int maxLives,
        timeToNextLife,
        livesRefillCost;
    public int initialCoins,
        initialDiamond,
        initialEnergy,
        initialLevel,
        initialViplevel;
    public int numExtraMoves,
        extraMovesCost,
        numExtraTime,
        extraTimeCost,
        defaultTileScore;
    public List<IapItem> iapItems = [];
    public int rewardedAdCoins;
    public int firstHero = 1,
        firstWeapon = 1;

    /// <summary>Named values by key.</summary>
    public Dictionary<string, double> firstValues = [];

    /// <summary>Rows by table.</summary>
    public Dictionary<string, List<JsonElement>> firstRows = [];
}

public sealed class IapItem
{
    public string storeId = "";
    public int numCoins,
        discount;
    public bool mostPopular,
        bestValue;
    public CoinIcon coinIcon;
    public int numbDiamond,
        numbEnergy;
}

public enum CoinIcon
{
    VerySmall,
    Small,
    MediumSmall,
    MediumLarge,
    Large,
    VeryLarge,
}
