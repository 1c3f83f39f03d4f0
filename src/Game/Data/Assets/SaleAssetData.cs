namespace Tolvane.QV.Data;

/// <summary>What a sale helps with. The numbers are stored.</summary>
public enum SaleNeed
{
    Gems = 14,
    Coins,
    Allies,
    Weapons,
}

/// <summary>Which pack is sold for less on a day.</summary>
public sealed class SaleAssetData
{
    public Tier[] tiers = [];

    /// <summary>Which need comes first up to this zone, and in which circle the kinds follow each other.</summary>
    public sealed class Tier
    {
        public int upToZone = int.MaxValue;
        public SaleNeed[] order = [];
        public SaleNeed[] circle = [];
    }
}
