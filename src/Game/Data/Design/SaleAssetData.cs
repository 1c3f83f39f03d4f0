namespace Tolvane.QV.Data;

/// <summary>The kind of goods that a daily sale offers. The numbers are stored in the save.</summary>
public enum SaleNeed
{
    Gems = 14,
    Coins,
    Allies,
    Weapons,
}

/// <summary>The rules that choose the pack for the daily sale.</summary>
public sealed class SaleAssetData
{
    public Tier[] tiers = [];

    /// <summary>The rules that apply up to a zone.</summary>
    public sealed class Tier
    {
        /// <summary>The last zone to which these rules apply.</summary>
        public int upToZone = int.MaxValue;

        /// <summary>The kinds of goods by priority. The sale offers the first kind that the player lacks.</summary>
        public SaleNeed[] order = [];

        /// <summary>
        /// The order in which the kinds alternate if the player still lacks the same goods as the day before.
        /// </summary>
        public SaleNeed[] circle = [];
    }
}
