using System.Text.RegularExpressions;
using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

/// <summary>Other heroes, items and tips than those of the samples, whose names may be longer.</summary>
sealed partial class LongestWords
{
    /// <summary>Pages on which the same things stand for everybody.</summary>
    static readonly string[] settled = ["daily/wheel", "home/choose-hero"];

    /// <summary>Terms that only differ in their number.</summary>
    readonly Dictionary<string, string[]> kinds = Texts
        .Topics.SelectMany(static topic => topic.Value.Keys)
        .Where(static term => term.Any(char.IsDigit))
        .GroupBy(KindOf)
        .ToDictionary(static kind => kind.Key, static kind => kind.ToArray());

    /// <summary>Item 201 is an armour, item 601 a material.</summary>
    static string KindOf(string term) =>
        Number().Replace(term, static number => number.Length > 2 ? $"{number.Value[0]}##" : "#");

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    /// <summary>Puts the longest words of its kind wherever one stands, and returns whether there was any.</summary>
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
