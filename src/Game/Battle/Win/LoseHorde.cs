namespace Tolvane.QV.Battle;

/// <summary>The winners of a lost battle look over the popup's edge.</summary>
static class LoseHorde
{
    static readonly (string Name, float X, float Size)[] winners = [("12-lumberjack", -290, 1.6f), ("07-chef", 290, 1.6f), ("05-leader", 0, 2)];

    public static void Prepare() { foreach (var one in winners) Figure.Prepare("enemies/" + one.Name, one.Size); }

    public static Widget Make() => new()
    {
        Anchor = new(0.5f, 0), Width = 1, Height = 1, Margin = new(0, 70, 0, 0), Touchable = false,
        Children = [.. winners.Select(static one => new FigureView("enemies/" + one.Name, one.Size) { Position = new(one.X, 0) })],
    };
}
