using System.Text.RegularExpressions;
using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

/// <summary>
/// Replaces the texts of a sample, such as names of heroes and items, with the longest ones that could appear there.
/// </summary>
sealed partial class LongestWords
{
    /// <summary>The samples that show the same items to every player.</summary>
    static readonly string[] settled = ["daily/wheel", "home/choose-hero"];

    /// <summary>The localisation keys that contain a number, grouped by <see cref="KindOf"/>.</summary>
    readonly Dictionary<string, string[]> kinds = Texts
        .Topics.SelectMany(static topic => topic.Value.Keys)
        .Where(static term => term.Any(char.IsDigit))
        .GroupBy(KindOf)
        .ToDictionary(static kind => kind.Key, static kind => kind.ToArray());

    /// <summary>
    /// Returns a key with a placeholder for each number. Numbers of three digits keep the first one, because it is the
    /// kind of item: 2 for armour, 6 for materials.
    /// </summary>
    static string KindOf(string term) =>
        Number().Replace(term, static number => number.Length > 2 ? $"{number.Value[0]}##" : "#");

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    /// <summary>
    /// Replaces the texts of the open sample with the longest ones of their kind. Returns whether any text was
    /// replaced.
    /// </summary>
    public bool Fill(Sample sample)
    {
        if (settled.Contains(sample.Name))
            return false;
        var filled = false;
        foreach (
            var alike in Engine
                .FindAll<Label>()
                .Where(static label => !label.Literal && label.Values.Length == 0)
                .GroupBy(static label => KindOf(label.Text))
        )
            if (kinds.TryGetValue(alike.Key, out var terms))
                foreach (var (label, term) in alike.Zip(Longest(terms)))
                {
                    label.Text = term;
                    filled = true;
                }
        foreach (var canvas in Engine.Spaces.OfType<Canvas>().ToArray())
            canvas.UpdateLayout();
        return filled;
    }

    static IEnumerable<string> Longest(string[] terms) =>
        terms
            .Where(static term => !Texts.Localize(term).Contains('{'))
            .OrderByDescending(static term => Font.MeasureWidth(Texts.Localize(term), Style.Body.Size));
}
