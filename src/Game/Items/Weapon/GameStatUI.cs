namespace Tolvane.QV.Items;

public enum GameStatType
{
    Damage,
    FirRate,
    Crit,
    Range,
}

/// <summary>One value of an item as a bar: against another item, or with what evolving brings.</summary>
public sealed class GameStatUI : Widget
{
    const float NameWidth = 152;
    const float ValueWidth = 116;
    const float GainWidth = 132;
    static readonly (Sign Sign, string Name, string Unit)[] kinds =
    [
        ("noto:collision", "damage", "%"),
        (Signs.FireRate, "fire_rate", ""),
        ("noto:dagger", "crit", "%"),
        ("noto:telescope", "item_range", ""),
    ];

    readonly GameStatType type;
    readonly CompareBar bar = new() { Grow = 1 };
    readonly Label lblCurrent = new("", Style.Body)
    {
        Literal = true,
        Align = 1,
        Width = ValueWidth,
        Fits = true,
    };
    readonly Label lblCompare = new("", Style.Small)
    {
        Align = 1,
        Width = GainWidth,
        Fits = true,
    };

    public GameStatUI(GameStatType type)
    {
        this.type = type;
        var (sign, name, _) = kinds[(int)type];
        Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    new Image(sign, 50),
                    new Label(name, Style.Soft)
                    {
                        Width = NameWidth,
                        Align = 0,
                        Fits = true,
                    },
                    bar,
                    lblCurrent,
                    lblCompare,
                ],
            }
        );
    }

    /// <summary>Of two items the better one fills the bar. Alone, an item shows how far it has come from its first level to its highest.</summary>
    public void SetItemStat(ItemModel item, ItemModel? compareItem = null)
    {
        var value = Of(item, item.level);
        var other = compareItem == null ? Of(item, 1) : Of(compareItem, compareItem.level);
        var most =
            compareItem != null ? Math.Max(value, other)
            : type == GameStatType.Crit ? 100
            : Of(item, item.Row.maxLevel);
        bar.Now = Part(other, most);
        bar.Then = Part(value, most);
        lblCurrent.Text = Written(value);
        var gain = MathF.Round(value - other, 2);
        Gain(compareItem == null || gain == 0 ? "" : (gain > 0 ? "+" : "−") + Written(Math.Abs(gain)), gain < 0);
    }

    /// <summary>What comes of fusing it with these copies.</summary>
    public void SetItemFusion(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies)
    {
        var evolved = ItemFusion.Evolved(item, evolution, copies);
        var now = Of(item, item.level);
        var then = Of(evolved, evolved.level);
        bar.Now = Part(now, then);
        bar.Then = 1;
        lblCurrent.Text = Written(then);
        Gain(
            item.IsTopEvolution ? "item_top"
                : now > 0 ? $"+{MPHelper.Percent((then - now) * 100 / now)}"
                : "",
            false
        );
    }

    void Gain(string text, bool worse)
    {
        lblCompare.Text = text;
        lblCompare.Color = worse ? Palette.Bad : Palette.Good;
    }

    string Written(float value) => MPHelper.Value(value, kinds[(int)type].Unit);

    static float Part(float value, float most) => most > 0 ? Math.Clamp(value / most, 0, 1) : 0;

    float Of(ItemModel item, int level) =>
        type switch
        {
            GameStatType.Damage => item.GetItemDamage(level, null),
            GameStatType.FirRate => item.GetItemAtkRate(level, null),
            GameStatType.Crit => item.GetItemCrit(level),
            _ => item.GetItemRange(level),
        };
}
