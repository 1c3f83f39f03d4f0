namespace Tolvane.QV.Items;

/// <summary>Everything that an item is good for, the most important value first.</summary>
public sealed class GameItemDetail : Widget
{
    static readonly Dictionary<string, Sign> signs = new()
    {
        ["damage"] = "noto:collision",
        ["armor"] = "noto:shield",
        ["rate"] = Signs.FireRate,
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

    /// <summary>Less growth is not worth a word.</summary>
    const float Least = 0.005f;

    readonly Grid lines;
    readonly int most;

    public GameItemDetail(int most = 8)
    {
        this.most = most;
        lines = Add(
            new Grid
            {
                Gap = 24,
                GapDown = 14,
                Fills = true,
            }
        );
    }

    public void SetItemDetail(ItemModel item)
    {
        lines.DestroyChildrenNow();
        // The damage of great guns is a long number.
        lines.Columns = item.itemType == ItemType.Weapon ? 1 : 2;
        foreach (var line in ItemSheet.Lines(item).Take(most))
            lines.Add(
                new StatRow(
                    SignOf(line.Name),
                    line.Name,
                    ItemSheet.Written(line),
                    line.Growth >= Least ? "+" + ItemSheet.Written(line with { Value = line.Growth }) : ""
                )
            );
    }

    static Sign SignOf(string name) => signs.First(sign => name.StartsWith(sign.Key, StringComparison.Ordinal)).Value;
}
