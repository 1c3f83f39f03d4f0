using System.Text.Json;

namespace Tolvane.QV.Data;

/// <summary>What a new player starts with.</summary>
[Within(0)]
public sealed class GameConfiguration
{
    public int maxLives;
    public int timeToNextLife;
    public int livesRefillCost;
    public int initialCoins;
    public int initialDiamond;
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
    public int firstHero = 1;
    public int firstWeapon = 1;

    /// <summary>Named values by key.</summary>
    public Dictionary<string, double> firstValues = [];

    /// <summary>Rows by table.</summary>
    public Dictionary<string, List<JsonElement>> firstRows = [];
}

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

public enum CoinIcon
{
    VerySmall,
    Small,
    MediumSmall,
    MediumLarge,
    Large,
    VeryLarge,
}
