namespace Tolvane.QV.Items;

/// <summary>A stat of an item.</summary>
/// <param name="Name">The localisation key of the name.</param>
/// <param name="Value">The value at the current level.</param>
/// <param name="Growth">The gain of the next level.</param>
public sealed record ItemStat(string Name, float Value, float Growth);

/// <summary>Lists and formats the stats of items.</summary>
public static class ItemStats
{
    static readonly (string Name, Func<ItemModel, int, float> At)[] values =
    [
        ("damage", static (item, at) => item.GetItemDamage(at, null)),
        ("armor", static (item, at) => item.GetItemArmorBulf(at)),
        ("rate", static (item, at) => item.GetItemAtkRate(at, null)),
        ("crit", static (item, at) => item.GetItemCrit(at)),
        ("blood", static (item, at) => item.GetItemBloodBulf(at)),
        ("damage_percent", static (item, at) => item.GetItemDamagePecentBulf(at)),
        ("armor_percent", static (item, at) => item.GetItemArmorBulfPecent(at)),
        ("rate_percent", static (item, at) => item.GetItemAtkRatePecentBulf(at)),
        ("blood_percent", static (item, at) => item.GetItemBloodBulfPecent(at)),
        ("regain_percent", static (item, at) => item.GetItemRegain(at)),
        ("crit_bulf_percent", static (item, at) => item.GetItemCritBulf(at)),
        ("slow_percent", static (item, at) => item.GetItemSlow(at)),
        ("stun_duration", static (item, at) => item.GetItemStun(at)),
        ("knockback", static (item, at) => item.GetItemFailBack(at)),
        ("dps", static (item, at) => item.GetItemDps(at)),
        ("targets", static (item, _) => item.bulletModel.numbTarget is > 1 and var most ? most : 0),
    ];

    /// <summary>Returns the three most important stats in a single line of text.</summary>
    public static string Summarize(ItemModel item) =>
        string.Join("   ", GetStats(item).Take(3).Select(static line => $"{Texts.Localize(line.Name)} {Format(line)}"));

    /// <summary>Returns the value of a stat with its unit.</summary>
    public static string Format(ItemStat line) =>
        MPHelper.FormatValue(
            line.Value,
            line.Name is "damage" or "crit" || line.Name.EndsWith("_percent", StringComparison.Ordinal) ? "%" : ""
        );

    /// <summary>Returns the most important stat of an item, followed by all others that are above 0.</summary>
    public static List<ItemStat> GetStats(ItemModel item)
    {
        var all = GetAllStats(item);
        var main = GetMainStat(item, name => all.Find(line => line.Name == name)!.Value);
        return [.. all.Where(line => line.Name == main), .. all.Where(line => line.Name != main && line.Value > 0)];
    }

    static string GetMainStat(ItemModel item, Func<string, float> value) =>
        item.itemType switch
        {
            ItemType.Weapon => "damage",
            ItemType.Armor => value("armor") != 0 ? "armor" : "blood",
            ItemType.Artifact => value("rate") > 0 ? "rate"
            : value("crit") > 0 ? "crit"
            : "damage",
            _ => "",
        };

    static List<ItemStat> GetAllStats(ItemModel item) =>
        [
            .. values.Select(value => new ItemStat(
                value.Name,
                value.At(item, item.level),
                item.IsMaxLevel ? 0 : value.At(item, item.level + 1) - value.At(item, item.level)
            )),
        ];
}
