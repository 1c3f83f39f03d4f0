namespace Tolvane.QV.Frame;

/// <summary>Shows several texts in turn on its label, even while the game is paused.</summary>
public sealed class LoadingText : Component
{
    /// <summary>The texts to show. Each begins like the previous one and is longer.</summary>
    public required string[] _arrayString { get; init; }

    /// <summary>The delay in seconds before each round.</summary>
    public double _startDelay { get; init; } = 0.5;

    /// <summary>The time in seconds for which each text is shown.</summary>
    public double _changeTextDelay { get; init; } = 0.5;

    /// <summary>Returns a localised message three times, with one, two and three dots at the end.</summary>
    public static string[] AddDots(string textKey) =>
        [.. new[] { ".", "..", "..." }.Select(dots => Texts.Localize(textKey) + dots)];

    protected override void OnEnable() => Run(Loading());

    IEnumerator<Wait> Loading()
    {
        var text = (Label)Node;
        // Show parts of the longest text instead of the shorter ones. Otherwise the words would move with each new dot.
        text.Text = _arrayString[^1];
        text.VisibleLetterCount = _arrayString[0].Length;
        while (true)
        {
            yield return Wait.RealSeconds(_startDelay);
            foreach (var line in _arrayString)
            {
                text.VisibleLetterCount = line.Length;
                yield return Wait.RealSeconds(_changeTextDelay);
            }
        }
    }
}
