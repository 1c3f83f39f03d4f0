using System.Globalization;

namespace Tolvane.QV.Rewards;

/// <summary>A number of units of one kind of reward; <see cref="bonusValue"/> is a currency's amount or a thing's id.</summary>
[Within(0)]
public sealed class LevelBonusItemModel
{
    public int id;
    public BonusItems.BonusItemType bonusItemTypes;
    public long bonusValue;
    public long numbBonus;
    [Within(0, 8)] public int itemRank = 1;
    public int extendValue;

    /// <summary>Reads a bundle from a server's reply.</summary>
    public void PasterFromData(IReadOnlyDictionary<string, object?> data)
    {
        id = int.Parse(Text("id"), CultureInfo.InvariantCulture);
        itemRank = int.Parse(Text("itemRank"), CultureInfo.InvariantCulture);
        bonusValue = long.Parse(Text("bonusValue"), CultureInfo.InvariantCulture);
        numbBonus = long.Parse(Text("numbBonus"), CultureInfo.InvariantCulture);
        bonusItemTypes = Enum.Parse<BonusItems.BonusItemType>(Text("bonusItemTypes"));

        string Text(string key) => Convert.ToString(data[key], CultureInfo.InvariantCulture) ?? "";
    }
}
