namespace Tolvane.QV.Items;

/// <summary>A list of the stats of an item, the most important one first.</summary>
public sealed class GameItemDetail : Widget
{
    static readonly Dictionary<string, Icon> icons = new()
    {
        ["damage"] = "noto:collision",
        ["armor"] = "noto:shield",
        ["rate"] = Icons.FireRate,
        ["crit"] = "noto:dagger",
        ["blood_percent"] = "noto:growing-heart",
        ["blood"] = "noto:red-heart",
        ["regain"] = "noto:green-heart",
        ["slow"] = "noto:snail",
        ["stun"] = "noto:dizzy",
        ["targets"] = "noto:bullseye",
        ["knockback"] = "noto:boxing-glove",
        ["dps"] = "noto:fire",
    };

    /// <summary>The minimum gain that is shown.</summary>
    const float MinGrowth = 0.005f;

    readonly Grid lines;
    readonly int maxLines;

    public GameItemDetail(int maxLines = 8)
    {
        this.maxLines = maxLines;
        lines = Add(
            new Grid
            {
                Gap = 24,
                RowGap = 14,
                StretchesCells = true,
            }
        );
    }

    /// <summary>Whether the list is too narrow for two columns.</summary>
    public bool IsNarrow { get; init; }

    public void SetItemDetail(ItemModel item)
    {
        lines.DestroyChildrenNow();
        // The damage of strong weapons is a long number that needs the full width.
        lines.Columns = IsNarrow || item.itemType == ItemType.Weapon ? 1 : 2;
        foreach (var stat in ItemStats.GetStats(item).Take(maxLines))
            lines.Add(
                new StatRow(
                    GetIcon(stat.Name),
                    stat.Name,
                    ItemStats.Format(stat),
                    stat.Growth >= MinGrowth ? "+" + ItemStats.Format(stat with { Value = stat.Growth }) : ""
                )
            );
    }

    static Icon GetIcon(string name) => icons.First(icon => name.StartsWith(icon.Key, StringComparison.Ordinal)).Value;
}
