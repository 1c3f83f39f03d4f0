namespace Tolvane.QV.Shop;

/// <summary>The wooden stall of the black market, with a compartment for each cell in the grid of goods.</summary>
sealed class Stall : Widget
{
    public const int Columns = 3;
    public const float Gap = 12;
    public const float PostWidth = 20;
    const int MinRows = 3;
    const int StripeCount = 14;
    const float ShelfHeight = 372;
    const float AwningHeight = 62;
    const float BoardWidth = 8;
    const float LineWidth = 6;
    const float BeamHeight = 28;
    static readonly Color wood = "#B9763F";
    static readonly Color darkWood = "#9A5C30";
    static readonly Color compartmentColor = "#5E3823";
    static readonly Color cream = "#FFF1D4";
    static readonly Color red = "#E0483E";

    readonly Grid goods;

    public Stall(Grid goods)
    {
        this.goods = goods;
        Padding = new(PostWidth, AwningHeight, PostWidth, PostWidth);
        goods.Anchor = new(0.5f, 0);
        Add(goods);
    }

    int RowCount => Math.Max(MinRows, (goods.ChildNodes.Count + Columns - 1) / Columns);

    protected override Vector2 Measure(Vector2 availableSize) =>
        base.Measure(availableSize) with
        {
            Y = RowCount * (ShelfHeight + Gap) - Gap,
        };

    protected override void Paint(Painter painter)
    {
        painter.Fill(Area with { Y = AwningHeight / 2, Height = Size.Y - AwningHeight / 2 }, Palette.Ink, 24);
        var back = new Rect(LineWidth, AwningHeight / 2, Size.X - 2 * LineWidth, Size.Y - AwningHeight / 2 - LineWidth);
        painter.Fill(back, wood, 18);
        for (var x = back.X + ShelfHeight / 3; x < back.Right - BoardWidth; x += ShelfHeight / 3)
            painter.Fill(new(x, back.Y, LineWidth, back.Height), darkWood);
        var cellWidth = (ContentArea.Width - (Columns - 1) * Gap) / Columns;
        for (var i = 0; i < RowCount * Columns; i++)
        {
            var compartment = new Rect(
                PostWidth + i % Columns * (cellWidth + Gap),
                AwningHeight + i / Columns * (ShelfHeight + Gap),
                cellWidth,
                ShelfHeight
            ).Expanded(-BoardWidth);
            painter.Fill(compartment, Palette.Ink, 26);
            painter.Fill(compartment.Expanded(-LineWidth), compartmentColor, 20);
        }
    }

    protected override void PaintOver(Painter painter)
    {
        var stripe = Size.X / StripeCount;
        Rect Cloth(int i, float growth) => new Rect(i * stripe, 0, stripe, AwningHeight - 10).Expanded(growth);
        for (var i = 0; i < StripeCount; i++)
            painter.Fill(Cloth(i, LineWidth / 2), Palette.Ink, 16);
        for (var i = 0; i < StripeCount; i++)
            painter.Fill(Cloth(i, -LineWidth / 2), i % 2 == 0 ? red : cream, 13);
        painter.Fill(new(-LineWidth / 2, -BeamHeight / 3, Size.X + LineWidth, BeamHeight), Palette.Ink, BeamHeight / 2);
        painter.Fill(
            new(LineWidth / 2, LineWidth - BeamHeight / 3, Size.X - LineWidth, BeamHeight - 2 * LineWidth),
            wood,
            BeamHeight / 2
        );
    }
}
