namespace Tolvane.QV.Frame;

/// <summary>Shows texts in turn on its label, also while the game stands still.</summary>
public sealed class LoadingText : Component
{
    public required string[] _arrayString { get; init; }
    public double _startDelay { get; init; } = 0.5;
    public double _changeTextDelay { get; init; } = 0.5;

    /// <summary>A term with one to three dots behind it.</summary>
    public static string[] WithDots(string term) =>
        [.. new[] { ".", "..", "..." }.Select(dots => Texts.Localize(term) + dots)];

    protected override void OnEnable() => Run(Loading());

    IEnumerator<Wait> Loading()
    {
        var text = (Label)Node;
        while (true)
        {
            yield return Wait.RealSeconds(_startDelay);
            foreach (var next in _arrayString)
            {
                text.Text = next;
                yield return Wait.RealSeconds(_changeTextDelay);
            }
        }
    }
}
