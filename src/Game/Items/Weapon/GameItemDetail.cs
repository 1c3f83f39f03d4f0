namespace Tolvane.QV.Items;

/// <summary>A line of an item's stat sheet: the term of its name, its value, and what each level adds.</summary>
public sealed record ItemLine(string Name, float Value, float Growth);

/// <summary>Everything that an item is good for, the most important value first.</summary>
public sealed class GameItemDetail : Widget
{
    static readonly Dictionary<string, Sign> signs = new()
    {
        ["damage"] = "noto:collision", ["armor"] = "noto:shield", ["rate"] = "noto:stopwatch", ["crit"] = "noto:dagger", ["blood"] = "noto:red-heart",
        ["regain"] = "noto:green-heart", ["slow"] = "noto:snail", ["stun"] = "noto:dizzy", ["knockback"] = "noto:boxing-glove", ["dps"] = "noto:fire",
    };
    readonly Grid lines;
    readonly int most;

    public GameItemDetail(int most = 8)
    {
        this.most = most;
        lines = Add(new Grid { Columns = Math.Min(2, most), Gap = 24, GapDown = 14, Fills = true });
    }

    public void SetItemDetail(ItemModel item)
    {
        lines.DestroyChildrenNow();
        foreach (var line in Lines(item).Take(most)) lines.Add(new StatRow(SignOf(line.Name), line.Name, Written(line), line.Growth > 0 ? Grown(line.Growth) : ""));
    }

    /// <summary>The most important values in one line, and who can carry it.</summary>
    public static string Summary(ItemModel item) => string.Join("   ", Lines(item).Take(3).Select(static line => $"{Texts.Of(line.Name)} {Written(line)}")) + "\n" + HeroItems.Carriers(item);

    static Sign SignOf(string name) => signs.First(sign => name.StartsWith(sign.Key, StringComparison.Ordinal)).Value;
    static string Written(ItemLine line) => MPHelper.FormatNumber(line.Value) + (line.Name == "damage" || line.Name.EndsWith("_percent", StringComparison.Ordinal) ? "%" : "");
    static string Grown(float growth) => "+" + MPHelper.FormatNumber(growth);

    public static List<ItemLine> Lines(ItemModel item)
    {
        var all = Values(item);
        var main = Main(item, name => all.Find(line => line.Name == name)!.Value);
        return [.. all.Where(line => line.Name == main), .. all.Where(line => line.Name != main && line.Value > 0)];
    }

    static string Main(ItemModel item, Func<string, float> value) => item.itemType switch
    {
        ItemType.Weapon => "damage",
        ItemType.Armor => value("armor") != 0 ? "armor" : "blood",
        ItemType.Artifact => value("rate") > 0 ? "rate" : value("crit") > 0 ? "crit" : "damage",
        _ => "",
    };

    static List<ItemLine> Values(ItemModel item)
    {
        var level = item.level;
        return
        [
            new("damage", item.GetItemDamage(level, null), item.lvUpDamage),
            new("armor", item.GetItemArmorBulf(level), item.lvUpArmorBulf),
            new("rate", item.GetItemAtkRate(level, null), item.lvUpAtkRate),
            new("crit", item.GetItemCrit(level), item.lvUpCrit),
            new("blood", item.GetItemBloodBulf(level), item.lvUpBloodBulf),
            new("damage_percent", item.GetItemDamagePecentBulf(level), item.lvUpInCreaseDamage),
            new("armor_percent", item.GetItemArmorBulfPecent(level), item.lvUpArmorBulfPecent),
            new("rate_percent", item.GetItemAtkRatePecentBulf(level), item.lvUpAtkRateBulfPecent),
            new("blood_percent", item.GetItemBloodBulfPecent(level), item.lvUpBloodBulfPecent),
            new("regain_percent", item.GetItemRegain(level), item.lvUpRegainBulf),
            new("crit_bulf_percent", item.GetItemCritBulf(level), item.lvUpCritBufPecent),
            new("slow_percent", item.GetItemSlow(level), item.lvUpSlow),
            new("stun_duration", item.GetItemStun(level), item.lvUpStun),
            new("knockback", item.GetItemFailBack(level), item.lvUpFallBack),
            new("dps", item.GetItemDps(level), item.lvUpDpsDamage),
        ];
    }
}
