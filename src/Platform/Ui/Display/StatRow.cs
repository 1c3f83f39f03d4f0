namespace Tolvane.QV.Platform;

/// <summary>
/// A row that shows a property of an item or hero, with its icon, name and value, and how an upgrade would change it.
/// </summary>
public sealed class StatRow : Widget
{
    readonly Label value;
    readonly Label gain;

    /// <param name="nameKey">The localisation key of the property's name.</param>
    /// <param name="gain">See <see cref="Gain"/>.</param>
    public StatRow(Icon icon, string nameKey, string value = "", string gain = "")
    {
        this.value = new(value, Style.Body) { IsLiteral = true };
        this.gain = new("", Style.Small) { IsLiteral = true };
        Gain = gain;
        Add(
            new Row
            {
                Gap = 8,
                Children =
                [
                    new Image(icon, 50),
                    new Label(nameKey, Style.Soft)
                    {
                        Grow = 1,
                        Align = 0,
                        ShrinksToFit = true,
                    },
                    this.value,
                    this.gain,
                ],
            }
        );
    }

    /// <summary>The current value of the property, formatted for display.</summary>
    public string Value
    {
        get => value.Text;
        set => this.value.Text = value;
    }

    /// <summary>Plays a short animation that shows that the value has just improved.</summary>
    public void AnimateGain() => value.AnimateGain(Palette.Good, Style.Body.Color);

    /// <summary>
    /// Whether lower values are better, as for a reload time. <see cref="Gain"/> is then green if it starts with a
    /// minus sign, and red if not.
    /// </summary>
    public bool LowerIsBetter
    {
        get;
        init
        {
            field = value;
            Gain = Gain;
        }
    }

    /// <summary>
    /// The text that shows how an upgrade would change the value, such as "+40". Unless <see cref="LowerIsBetter"/>, it
    /// is red if it starts with a minus sign, and green if not. An empty string hides it.
    /// </summary>
    public string Gain
    {
        get => gain.Text;
        set
        {
            gain.Text = value;
            gain.Active = value.Length > 0;
            var isDecrease = value.StartsWith('-') || value.StartsWith('−');
            gain.Color = isDecrease == LowerIsBetter ? Palette.Good : Palette.Bad;
        }
    }
}

/// <summary>
/// A bar that compares a current value with the value after a change. The difference is green for a gain and red for a
/// loss.
/// </summary>
public sealed class CompareBar : Widget
{
    static readonly Color drawingColor = "#6BDB4A";

    /// <param name="currentValue">See <see cref="CurrentValue"/>.</param>
    /// <param name="newValue">See <see cref="NewValue"/>.</param>
    public CompareBar(float currentValue = 0, float newValue = 0)
    {
        CurrentValue = currentValue;
        NewValue = newValue;
        Height = 48;
    }

    /// <summary>The current value, from 0 for an empty bar to 1 for a full one.</summary>
    public float CurrentValue { get; set; }

    /// <summary>The new value, for example after an upgrade, from 0 for an empty bar to 1 for a full one.</summary>
    public float NewValue { get; set; }

    protected override Vector2 Measure(Vector2 availableSize) => new(availableSize.X, 48);

    protected override void Paint(Painter painter)
    {
        painter.DrawFrame(Art.Get("ui/bar-track"), Area, Color.White);
        if (CurrentValue != NewValue)
            PaintPart(painter, Math.Max(CurrentValue, NewValue), NewValue > CurrentValue ? drawingColor : "#F2554A");
        PaintPart(painter, Math.Min(CurrentValue, NewValue), Style.ProgressColor);
    }

    void PaintPart(Painter painter, float fraction, Color color)
    {
        if (fraction > 0)
            painter.DrawFrame(
                Art.GetRecolored("ui/bar-fill", drawingColor, color),
                Area with
                {
                    Width = Math.Max(58, Size.X * Math.Min(1, fraction)),
                },
                Color.White
            );
    }
}
