namespace Tolvane.QV.Platform;

/// <summary>The name below a cell. It reaches as far as the next cell allows, and takes a second line before its letters become small.</summary>
sealed class CellName : Label
{
    const float OneLine = 46;
    const float TwoLines = 64;
    const float Above = 8;
    const float Apart = 8;

    /// <summary>Its width where nothing stands beside the cell, as part of the cell's.</summary>
    readonly float minWidth;

    public CellName(float least)
        : base("", Style.Body with { Size = 28 })
    {
        this.minWidth = least;
        ShrinksToFit = true;
        PrefersTwoLines = true;
        VerticalAlign = 0;
        Active = false;
    }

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

    /// <summary>Room for it below a cell. All names in a row take the same, so that their cells stand side by side.</summary>
    /// <param name="room">What its row or grid offers the cell.</param>
    public float GetHeight(float side, float room)
    {
        if (!Active)
            return 0;
        var width = Cell.Parent is Grid { StretchesCells: true } ? room : side;
        return Neighbours.Any(name => name.WrapsIn(new(name.GetAvailableWidth(width), TwoLines))) ? TwoLines : OneLine;
    }

    IEnumerable<CellName> Neighbours =>
        Cell.Parent is Row or Grid
            ? Cell
                .Parent.All.OfType<Widget>()
                .Where(static cell => cell.Active)
                .SelectMany(static cell => cell.All.OfType<CellName>())
                .Where(static name => name.Active)
            : [this];

    public void ArrangeBelowCell(float side)
    {
        var width = Math.Max(GetAvailableWidth(Cell.Size.X), side * minWidth);
        Arrange(new(Cell.Size.X / 2 - width / 2, side + Above, width, TwoLines - Above / 2));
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
        - Apart;
}
