namespace Tolvane.QV.Battle;

/// <summary>Those who did the castle the most harm look over the popup's edge.</summary>
static class LoseHorde
{
    const float Giants = 0.55f;
    /// <summary>The worst stands in the middle, before the others.</summary>
    static readonly (int Rank, float X, float Size)[] places = [(1, -290, 1.6f), (2, 290, 1.6f), (0, 0, 2)];

    public static void Prepare(int enemy) { if (EnemyTemplates.LookOf(enemy) is { } look) Figure.Prepare(look, SizeOf(look, places[^1].Size)); }

    public static Widget Make(IReadOnlyList<int> worst) => new()
    {
        Anchor = new(0.5f, 0), Width = 1, Height = 1, Margin = new(0, 70, 0, 0), Touchable = false,
        Children = [.. worst.Count == 0 ? [] : places.Select(place => View(EnemyTemplates.LookOf(worst[place.Rank % worst.Count])!, place.X, place.Size))],
    };

    static FigureView View(string look, float x, float size) => new(look, SizeOf(look, size)) { Position = new(x, 0) };
    static float SizeOf(string look, float size) => look.StartsWith("bosses/", StringComparison.Ordinal) ? size * Giants : size;
}
