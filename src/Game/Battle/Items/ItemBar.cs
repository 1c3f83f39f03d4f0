namespace Tolvane.QV.Battle;

/// <summary>Everything that the player can bring into a battle.</summary>
public sealed class ItemBar : Platform.Frame
{
    public readonly SkillControl[] listSkill =
    [
        new() { skillID = 2, feature = Feature.RepairKit, gemPrize = 10, delayTime = 30 },
        new() { skillID = 1, feature = Feature.SupplyPlane, gemPrize = 10, delayTime = 60 },
        new SkillGastankControl { skillID = 4, feature = Feature.GasTank, gemPrize = 8, delayTime = 15 },
        new() { skillID = 3, feature = Feature.NuclearPlane, gemPrize = 25, delayTime = 60 },
        new() { skillID = 5, feature = Feature.CriticalShots, gemPrize = 15, delayTime = 45 },
        new() { skillID = 6, feature = Feature.Bomber, gemPrize = 20, delayTime = 60 },
        new() { skillID = 7, feature = Feature.Rockets, gemPrize = 15, delayTime = 45 },
    ];
    public readonly BarrierInGameUI[] listBarrier =
    [
        new() { skillID = 9, feature = Feature.WoodenBarrier, barrierID = 1, coinsPrice = 1000, gemPrize = 5 },
        new() { skillID = 10, feature = Feature.IronBarrier, barrierID = 2, coinsPrice = 5000, gemPrize = 10 },
    ];
    static readonly Rarity[] frames = [Rarity.Rare, Rarity.Common, Rarity.Common, Rarity.Legendary, Rarity.Epic, Rarity.Rare, Rarity.Epic, Rarity.Common, Rarity.Rare];

    public ItemBar() : base("ui/chip")
    {
        (Width, Height) = (1040, 126);
        Add(new Row { Gap = 8, Children = [.. listSkill.Concat<StockControl>(listBarrier).Select(static (item, i) => new SupplyButton(item, frames[i]))] });
    }

    /// <summary>The button of an item, for hints that point at it.</summary>
    public SupplyButton Button(int skillID) => this.FindAll<SupplyButton>().First(button => button.Get<StockControl>()!.skillID == skillID);
}
