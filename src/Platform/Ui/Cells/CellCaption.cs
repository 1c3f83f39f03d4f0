namespace Tolvane.QV.Platform;

/// <summary>
/// The caption below a cell. It may be wider than the cell, up to the neighbouring captions, and wraps into a second
/// line before its letters become small.
/// </summary>
sealed class CellCaption : Label
{
    const float OneLineHeight = 46;
    const float TwoLinesHeight = 64;
    const float TopMargin = 8;
    const float MinDistance = 8;

    /// <summary>The minimum width, as a fraction of the cell's width.</summary>
    readonly float minWidth;

    /// <param name="minWidth">The minimum width, as a fraction of the cell's width.</param>
    public CellCaption(float minWidth)
        : base("", Style.Body with { Size = 28 })
    {
        this.minWidth = minWidth;
        ShrinksToFit = true;
        PrefersTwoLines = true;
        VerticalAlign = 0;
        Active = false;
    }

    /// <summary>The localisation key of the caption, or an empty string to hide it.</summary>
    public string Caption
    {
        get => Text;
        set
        {
            Text = value;
            Active = value.Length > 0;
        }
    }
    Widget Cell => (Widget)Parent!;

    /// <summary>
    /// Returns the height to reserve for the caption below a cell, or 0 if it is hidden. All cells in a row or grid get
    /// the same height, so that they stay aligned.
    /// </summary>
    /// <param name="cellWidth">The width of the cell.</param>
    /// <param name="availableWidth">The width that the row or grid offers the cell.</param>
    public float GetHeight(float cellWidth, float availableWidth)
    {
        if (!Active)
            return 0;
        var width = Cell.Parent is Grid { StretchesCells: true } ? availableWidth : cellWidth;
        return VisibleCaptions.Any(name => name.WrapsIn(new(name.GetAvailableWidth(width), TwoLinesHeight)))
            ? TwoLinesHeight
            : OneLineHeight;
    }

    /// <summary>The visible captions of all cells in the same row or grid, including this one.</summary>
    IEnumerable<CellCaption> VisibleCaptions =>
        Cell.Parent is Row or Grid
            ? Cell
                .Parent.ChildNodes.OfType<Widget>()
                .Where(static cell => cell.Active)
                .SelectMany(static cell => cell.ChildNodes.OfType<CellCaption>())
                .Where(static name => name.Active)
            : [this];

    /// <summary>
    /// Centres the caption below its cell. <paramref name="cellSize"/> is the width and height of the cell.
    /// </summary>
    public void ArrangeBelowCell(float cellSize)
    {
        var width = Math.Max(GetAvailableWidth(Cell.Size.X), cellSize * minWidth);
        Arrange(new(Cell.Size.X / 2 - width / 2, cellSize + TopMargin, width, TwoLinesHeight - TopMargin / 2));
    }

    float GetAvailableWidth(float width) =>
        width
        + (
            Cell.Parent switch
            {
                Row row => row.Gap,
                Grid grid => grid.Gap,
                _ => 0,
            }
        )
        - MinDistance;
}
