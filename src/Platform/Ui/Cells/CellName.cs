namespace Tolvane.QV.Platform;

/// <summary>
/// The caption below a cell. It may be wider than the cell, up to the neighbouring captions, and wraps into a second
/// line before its letters become small.
/// </summary>
sealed class CellName : Label
{
    const float OneLineHeight = 46;
    const float TwoLinesHeight = 64;
    const float TopMargin = 8;
    const float MinDistance = 8;

    /// <summary>The minimum width, as a fraction of the cell's width.</summary>
    readonly float minWidth;

    /// <param name="minWidth">The minimum width, as a fraction of the cell's width.</param>
    public CellName(float minWidth)
        : base("", Style.Body with { Size = 28 })
    {
        this.minWidth = minWidth;
        ShrinksToFit = true;
        PrefersTwoLines = true;
        VerticalAlign = 0;
        Active = false;
    }

    /// <summary>The text, or an empty string to hide the caption.</summary>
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
    /// Returns the height to reserve below a cell. It is the same for all cells in a row or grid, so that they stay
    /// aligned.
    /// </summary>
    /// <param name="side">The width of the cell.</param>
    /// <param name="availableWidth">The width that the row or grid offers the cell.</param>
    public float GetHeight(float side, float availableWidth)
    {
        if (!Active)
            return 0;
        var width = Cell.Parent is Grid { StretchesCells: true } ? availableWidth : side;
        return VisibleCaptions.Any(name => name.WrapsIn(new(name.GetAvailableWidth(width), TwoLinesHeight)))
            ? TwoLinesHeight
            : OneLineHeight;
    }

    /// <summary>The visible captions in the same row or grid, including this one.</summary>
    IEnumerable<CellName> VisibleCaptions =>
        Cell.Parent is Row or Grid
            ? Cell
                .Parent.ChildNodes.OfType<Widget>()
                .Where(static cell => cell.Active)
                .SelectMany(static cell => cell.ChildNodes.OfType<CellName>())
                .Where(static name => name.Active)
            : [this];

    /// <summary>Centres the caption below its cell.</summary>
    /// <param name="side">The width and height of the cell.</param>
    public void ArrangeBelowCell(float side)
    {
        var width = Math.Max(GetAvailableWidth(Cell.Size.X), side * minWidth);
        Arrange(new(Cell.Size.X / 2 - width / 2, side + TopMargin, width, TwoLinesHeight - TopMargin / 2));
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
