namespace Tolvane.QV.Platform;

/// <summary>A square cell that shows the head and shoulders of a figure, with its level and name.</summary>
public sealed class FigureTile : ItemCell
{
    /// <param name="figureKey">The key of the figure's drawing, such as "heroes/01-punker".</param>
    /// <param name="side">The width and height in canvas units.</param>
    public FigureTile(string figureKey, string name = "", int level = 0, float side = 168)
        : base(null, side)
    {
        Caption = name;
        Level = level;
        Content = new FigureView(figureKey, side * 0.0045f) { Position = new(-side * 0.02f, side * 0.21f) };
    }
}

/// <summary>
/// A tall card that shows a whole figure, with its name and other widgets below. It reacts to clicks only if
/// <see cref="Pressable.Clicked"/> is set.
/// </summary>
public sealed class FigureCard : Pressable
{
    readonly Label name;

    public FigureCard(Widget figure, string name = "")
    {
        Width = 384;
        Height = 640;
        Padding = new(21, 21, 21, 27);
        this.name = new(name, Style.Title with { Size = 44 }) { ShrinksToFit = true };
        Body = new Column { Gap = 12, Children = [this.name] };
        Add(
            new Mask
            {
                Margin = new(0, 0, 0, 190),
                Padding = new(0, 0, 0, 26),
                Children = [figure],
            }
        );
        Add(
            new Widget
            {
                Height = 196,
                Anchor = new(0.5f, 1),
                Width = 342,
                Children = [new ColorBox(Palette.Ink.MultiplyAlpha(0.55f), 12), Body],
            }
        );
    }

    protected override bool HandlesTouches => Clicked is not null;
    public Rarity Rarity { get; set; }

    /// <summary>The column of widgets below the figure. The first one is the name.</summary>
    public Column Body { get; }
    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            name.Color = value ? Palette.TitleGold : Color.White;
        }
    }

    protected override void Paint(Painter painter)
    {
        if (IsSelected)
            painter.DrawSelectionRing(Area, 34);
        painter.DrawFrame(Art.Get(ItemCell.FrameKeys[(int)Rarity]), Area, Color.White);
    }

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (IsSelected)
            painter.DrawCheckMark(new(Size.X - 24, 24), 36);
    }
}
