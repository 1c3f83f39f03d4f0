namespace Tolvane.QV.Items;

/// <summary>A line of an item's stat sheet: the term of its name, its value, and what each level adds.</summary>
public sealed record ItemLine(string Name, float Value, float Growth);

/// <summary>Everything that an item is good for, the most important value first.</summary>
public sealed class GameItemDetail : Widget
{
    static readonly Dictionary<string, Sign> signs = new()
    {
        ["damage"] = "noto:collision", ["armor"] = "noto:shield", ["rate"] = Signs.FireRate, ["crit"] = "noto:dagger", ["blood_percent"] = "noto:growing-heart", ["blood"] = "noto:red-heart",
        ["regain"] = "noto:green-heart", ["slow"] = "noto:snail", ["stun"] = "noto:dizzy", ["targets"] = "noto:bullseye", ["knockback"] = "noto:boxing-glove", ["dps"] = "noto:fire",
    };
    /// <summary>Less growth is not worth a word.</summary>
    const float Least = 0.005f;

    readonly Grid lines;
    readonly int most;

    public GameItemDetail(int most = 8)
    {
        this.most = most;
        lines = Add(new Grid { Gap = 24, GapDown = 14, Fills = true });
    }

    public void SetItemDetail(ItemModel item)
    {
        lines.DestroyChildrenNow();
        // The damage of great guns is a long number.
        lines.Columns = item.itemType == ItemType.Weapon ? 1 : 2;
        foreach (var line in Lines(item).Take(most)) lines.Add(new StatRow(SignOf(line.Name), line.Name, Written(line), line.Growth >= Least ? "+" + Written(line with { Value = line.Growth }) : ""));
    }

    /// <summary>The most important values in one line, and who can carry it.</summary>
    public static string Summary(ItemModel item) => string.Join("   ", Lines(item).Take(3).Select(static line => $"{Texts.Of(line.Name)} {Written(line)}")) + "\n" + HeroItems.Carriers(item);

    static Sign SignOf(string name) => signs.First(sign => name.StartsWith(sign.Key, StringComparison.Ordinal)).Value;
    static string Written(ItemLine line) => MPHelper.Value(line.Value, line.Name is "damage" or "crit" || line.Name.EndsWith("_percent", StringComparison.Ordinal) ? "%" : "");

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

    static List<ItemLine> Values(ItemModel item) =>
        [.. values.Select(value => new ItemLine(value.Name, value.At(item, item.level), item.IsTopLevel ? 0 : value.At(item, item.level + 1) - value.At(item, item.level)))];
}
