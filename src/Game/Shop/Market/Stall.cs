namespace Tolvane.QV.Shop;

/// <summary>The wooden stall of the black market, with a compartment for each cell in the grid of goods.</summary>
sealed class Stall : Widget
{
    public const int Columns = 3;
    public const float Gap = 12;
    public const float Post = 20;
    const int MinRows = 3;
    const int Stripes = 14;
    const float ShelfHeight = 372;
    const float Awning = 62;
    const float Board = 8;
    const float Line = 6;
    const float Beam = 28;
    static readonly Color wood = "#B9763F";
    static readonly Color dark = "#9A5C30";
    static readonly Color hollow = "#5E3823";
    static readonly Color cream = "#FFF1D4";
    static readonly Color red = "#E0483E";

    readonly Grid goods;

    public Stall(Grid goods)
    {
        this.goods = goods;
        Padding = new(Post, Awning, Post, Post);
        goods.Anchor = new(0.5f, 0);
        Add(goods);
    }

    int Rows => Math.Max(MinRows, (goods.All.Count + Columns - 1) / Columns);

    protected override Vector2 Measure(Vector2 room) =>
        base.Measure(room) with
        {
            Y = Rows * (ShelfHeight + Gap) - Gap,
        };

    protected override void Paint(Painter painter)
    {
        painter.Fill(Area with { Y = Awning / 2, Height = Size.Y - Awning / 2 }, Palette.Ink, 24);
        var back = new Rect(Line, Awning / 2, Size.X - 2 * Line, Size.Y - Awning / 2 - Line);
        painter.Fill(back, wood, 18);
        for (var x = back.X + ShelfHeight / 3; x < back.Right - Board; x += ShelfHeight / 3)
            painter.Fill(new(x, back.Y, Line, back.Height), dark);
        var wide = (ContentArea.Width - (Columns - 1) * Gap) / Columns;
        for (var i = 0; i < Rows * Columns; i++)
        {
            var place = new Rect(
                Post + i % Columns * (wide + Gap),
                Awning + i / Columns * (ShelfHeight + Gap),
                wide,
                ShelfHeight
            ).Expanded(-Board);
            painter.Fill(place, Palette.Ink, 26);
            painter.Fill(place.Expanded(-Line), hollow, 20);
        }
    }

    protected override void PaintOver(Painter painter)
    {
        var stripe = Size.X / Stripes;
        Rect Cloth(int i, float grown) => new Rect(i * stripe, 0, stripe, Awning - 10).Expanded(grown);
        for (var i = 0; i < Stripes; i++)
            painter.Fill(Cloth(i, Line / 2), Palette.Ink, 16);
        for (var i = 0; i < Stripes; i++)
            painter.Fill(Cloth(i, -Line / 2), i % 2 == 0 ? red : cream, 13);
        painter.Fill(new(-Line / 2, -Beam / 3, Size.X + Line, Beam), Palette.Ink, Beam / 2);
        painter.Fill(new(Line / 2, Line - Beam / 3, Size.X - Line, Beam - 2 * Line), wood, Beam / 2);
    }
}
