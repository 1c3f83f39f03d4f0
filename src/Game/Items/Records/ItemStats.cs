namespace Tolvane.QV.Items;

/// <summary>A stat of an item.</summary>
/// <param name="Name">The localisation key of the name.</param>
/// <param name="Value">The value at the current level.</param>
/// <param name="Growth">The gain of the next level.</param>
public sealed record ItemStat(string Name, float Value, float Growth);

/// <summary>Lists and formats the stats of items.</summary>
public static class ItemStats
{
    static readonly (string Name, Func<ItemModel, int, float> GetValue)[] values =
    [
        ("damage", static (item, level) => item.GetItemDamage(level, null)),
        ("armor", static (item, level) => item.GetItemArmorBulf(level)),
        ("rate", static (item, level) => item.GetItemAtkRate(level, null)),
        ("crit", static (item, level) => item.GetItemCrit(level)),
        ("blood", static (item, level) => item.GetItemBloodBulf(level)),
        ("damage_percent", static (item, level) => item.GetItemDamagePecentBulf(level)),
        ("armor_percent", static (item, level) => item.GetItemArmorBulfPecent(level)),
        ("rate_percent", static (item, level) => item.GetItemAtkRatePecentBulf(level)),
        ("blood_percent", static (item, level) => item.GetItemBloodBulfPecent(level)),
        ("regain", static (item, level) => item.GetItemRegain(level)),
        ("crit_bulf_percent", static (item, level) => item.GetItemCritBulf(level)),
        ("slow_percent", static (item, level) => item.GetItemSlow(level)),
        ("stun_duration", static (item, level) => item.GetItemStun(level)),
        ("knockback", static (item, level) => item.GetItemFailBack(level)),
        ("dps", static (item, level) => item.GetItemDps(level)),
        ("targets", static (item, _) => item.bulletModel.numbTarget is > 1 and var targets ? targets : 0),
    ];

    /// <summary>
    /// Returns the names and values of the three most important stats of an item, as a single line of localised text.
    /// </summary>
    public static string Summarize(ItemModel item) =>
        string.Join("   ", GetStats(item).Take(3).Select(static stat => $"{Texts.Localize(stat.Name)} {Format(stat)}"));

    /// <summary>Returns the value of a stat as text with its unit.</summary>
    public static string Format(ItemStat stat) =>
        MPHelper.FormatValue(
            stat.Value,
            stat.Name is "damage" or "crit" || stat.Name.EndsWith("_percent", StringComparison.Ordinal) ? "%" : ""
        );

    /// <summary>Returns the most important stat of an item, followed by all others that are above 0.</summary>
    public static List<ItemStat> GetStats(ItemModel item)
    {
        var all = GetAllStats(item);
        var main = GetMainStat(item, name => all.Find(stat => stat.Name == name)!.Value);
        return [.. all.Where(stat => stat.Name == main), .. all.Where(stat => stat.Name != main && stat.Value > 0)];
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
                value.GetValue(item, item.level),
                item.IsMaxLevel ? 0 : value.GetValue(item, item.level + 1) - value.GetValue(item, item.level)
            )),
        ];
}
