namespace Tolvane.QV.Data;

/// <summary>What a new player starts with.</summary>
public sealed class GameConfiguration
{
    public int maxLives, timeToNextLife, livesRefillCost;
    public int initialCoins, initialDiamond, initialEnergy, initialLevel, initialViplevel;
    public int numExtraMoves, extraMovesCost, numExtraTime, extraTimeCost, defaultTileScore;
    public List<IapItem> iapItems = [];
    public int rewardedAdCoins;
}

public sealed class IapItem
{
    public string storeId = "";
    public int numCoins, discount;
    public bool mostPopular, bestValue;
    public CoinIcon coinIcon;
    public int numbDiamond, numbEnergy;
}

public enum CoinIcon { VerySmall, Small, MediumSmall, MediumLarge, Large, VeryLarge }
