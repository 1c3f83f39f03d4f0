namespace Tolvane.QV.Platform;

/// <summary>A figure with its icon and name, and what the next step brings: green when better, red when worse.</summary>
public sealed class StatRow : Widget
{
    readonly Label value;
    readonly Label gain;

    public StatRow(Icon sign, string name, string value = "", string gain = "")
    {
        this.value = new(value, Style.Body) { Literal = true };
        this.gain = new("", Style.Small) { Literal = true };
        Gain = gain;
        Add(
            new Row
            {
                Gap = 8,
                Children =
                [
                    new Image(sign, 50),
                    new Label(name, Style.Soft)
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

    public string Value
    {
        get => value.Text;
        set => this.value.Text = value;
    }

    /// <summary>What goes down is better then, such as the time that something takes.</summary>
    public bool LowerIsBetter
    {
        get;
        init
        {
            field = value;
            Gain = Gain;
        }
    }

    /// <summary>With its sign: "+40".</summary>
    public string Gain
    {
        get => gain.Text;
        set
        {
            gain.Text = value;
            gain.Active = value.Length > 0;
            gain.Color =
                !LowerIsBetter && (value.StartsWith('-') || value.StartsWith('−')) ? Palette.Bad : Palette.Good;
        }
    }
}

/// <summary>Two values in one bar: what is there now, and what is won or lost by a change.</summary>
public sealed class CompareBar : Widget
{
    static readonly Color drawnColor = "#6BDB4A";

    public CompareBar(float now = 0, float then = 0)
    {
        Current = now;
        Next = then;
        Height = 48;
    }

    public float Current { get; set; }
    public float Next { get; set; }

    protected override Vector2 Measure(Vector2 room) => new(room.X, 48);

    protected override void Paint(Painter painter)
    {
        painter.DrawFrame(Art.Get("ui/bar-track"), Area, Color.White);
        if (Current != Next)
            Part(painter, Math.Max(Current, Next), Next > Current ? drawnColor : "#F2554A");
        Part(painter, Math.Min(Current, Next), Style.Progress);
    }

    void Part(Painter painter, float part, Color color)
    {
        if (part > 0)
            painter.DrawFrame(
                Art.GetRecolored("ui/bar-fill", drawnColor, color),
                Area with
                {
                    Width = Math.Max(58, Size.X * Math.Min(1, part)),
                },
                Color.White
            );
    }
}
