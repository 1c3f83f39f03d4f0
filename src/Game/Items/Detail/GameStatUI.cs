namespace Tolvane.QV.Items;

/// <summary>The stats that <see cref="GameStatUI"/> can show.</summary>
public enum GameStatType
{
    Damage,
    FirRate,
    Crit,
    Range,
}

/// <summary>
/// A bar for one stat of a weapon. It compares the weapon with another one, or with the result of a fusion.
/// </summary>
public sealed class GameStatUI : Widget
{
    const float NameWidth = 152;
    const float ValueWidth = 116;
    const float GainWidth = 132;
    static readonly (Icon Icon, string Name, string Unit)[] statTexts =
    [
        ("noto:collision", "damage", "%"),
        (Icons.FireRate, "fire_rate", ""),
        ("noto:dagger", "crit", "%"),
        ("noto:telescope", "item_range", ""),
    ];

    readonly GameStatType type;
    readonly CompareBar bar = new() { Grow = 1 };
    readonly Label lblCurrent = new("", Style.Body)
    {
        IsLiteral = true,
        Align = 1,
        Width = ValueWidth,
        ShrinksToFit = true,
    };
    readonly Label lblCompare = new("", Style.Small)
    {
        Align = 1,
        Width = GainWidth,
        ShrinksToFit = true,
    };

    public GameStatUI(GameStatType type)
    {
        this.type = type;
        var (icon, name, _) = statTexts[(int)type];
        Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    new Image(icon, 50),
                    new Label(name, Style.Soft)
                    {
                        Width = NameWidth,
                        Align = 0,
                        ShrinksToFit = true,
                    },
                    bar,
                    lblCurrent,
                    lblCompare,
                ],
            }
        );
    }

    /// <summary>Shows the stat of an item.</summary>
    /// <param name="compareItem">
    /// The item to compare it with. If null, the bar shows the progress from the first to the maximum level.
    /// </param>
    public void SetItemStat(ItemModel item, ItemModel? compareItem = null)
    {
        var value = GetValue(item, item.level);
        var other = compareItem == null ? GetValue(item, 1) : GetValue(compareItem, compareItem.level);
        var max =
            compareItem != null ? Math.Max(value, other)
            : type == GameStatType.Crit ? 100
            : GetValue(item, item.CurrentEvolution.maxLevel);
        bar.CurrentValue = GetFill(other, max);
        bar.NewValue = GetFill(value, max);
        lblCurrent.Text = Format(value);
        var gain = MathF.Round(value - other, 2);
        ShowGain(compareItem == null || gain == 0 ? "" : (gain > 0 ? "+" : "−") + Format(Math.Abs(gain)), gain < 0);
    }

    /// <summary>Shows the stat after a fusion with the given copies, and the gain.</summary>
    public void SetItemFusion(ItemModel item, int evolution, IReadOnlyList<ItemModel> copies)
    {
        var evolved = ItemFusion.PreviewEvolution(item, evolution, copies);
        var oldValue = GetValue(item, item.level);
        var newValue = GetValue(evolved, evolved.level);
        bar.CurrentValue = GetFill(oldValue, newValue);
        bar.NewValue = 1;
        lblCurrent.Text = Format(newValue);
        ShowGain(
            item.IsMaxEvolution ? "item_top"
                : oldValue > 0 ? $"+{MPHelper.FormatPercent((newValue - oldValue) * 100 / oldValue)}"
                : "",
            false
        );
    }

    void ShowGain(string text, bool worse)
    {
        lblCompare.Text = text;
        lblCompare.Color = worse ? Palette.Bad : Palette.Good;
    }

    string Format(float value) => MPHelper.FormatValue(value, statTexts[(int)type].Unit);

    static float GetFill(float value, float max) => max > 0 ? Math.Clamp(value / max, 0, 1) : 0;

    float GetValue(ItemModel item, int level) =>
        type switch
        {
            GameStatType.Damage => item.GetItemDamage(level, null),
            GameStatType.FirRate => item.GetItemAtkRate(level, null),
            GameStatType.Crit => item.GetItemCrit(level),
            _ => item.GetItemRange(level),
        };
}
