namespace Tolvane.QV.Platform;

/// <summary>The name below a cell. It reaches as far as the next cell allows, and takes a second line before its letters become small.</summary>
sealed class CellName : Label
{
    const float OneLine = 46;
    const float TwoLines = 64;
    const float Above = 8;
    const float Apart = 8;

    /// <summary>Its width where nothing stands beside the cell, as part of the cell's.</summary>
    readonly float least;

    public CellName(float least)
        : base("", Style.Body with { Size = 28 })
    {
        this.least = least;
        Fits = true;
        InTwo = true;
        AlignDown = 0;
        Active = false;
    }

    public string Word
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
    public float Below(float side, float room)
    {
        if (!Active)
            return 0;
        var width = Cell.Parent is Grid { Fills: true } ? room : side;
        return Neighbours.Any(name => name.WrapsIn(new(name.Reach(width), TwoLines))) ? TwoLines : OneLine;
    }

    IEnumerable<CellName> Neighbours =>
        Cell.Parent is Row or Grid
            ? Cell
                .Parent.All.OfType<Widget>()
                .Where(static cell => cell.Active)
                .SelectMany(static cell => cell.All.OfType<CellName>())
                .Where(static name => name.Active)
            : [this];

    public void Place(float side)
    {
        var width = Math.Max(Reach(Cell.Size.X), side * least);
        Arrange(new(Cell.Size.X / 2 - width / 2, side + Above, width, TwoLines - Above / 2));
    }

    float Reach(float width) =>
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
