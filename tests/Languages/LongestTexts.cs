using System.Text.RegularExpressions;
using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

/// <summary>
/// Replaces the texts of a sample, such as names of heroes and items, with the longest ones that could appear there.
/// </summary>
sealed partial class LongestTexts
{
    /// <summary>The samples that show the same items to every player.</summary>
    static readonly string[] samplesWithFixedItems = ["daily/wheel", "home/choose-hero"];

    /// <summary>The localisation keys that contain a number, grouped by <see cref="GetPattern"/>.</summary>
    readonly Dictionary<string, string[]> keysByPattern = Texts
        .OriginalTexts.SelectMany(static topic => topic.Value.Keys)
        .Where(static key => key.Any(char.IsDigit))
        .GroupBy(GetPattern)
        .ToDictionary(static kind => kind.Key, static kind => kind.ToArray());

    /// <summary>
    /// Returns a key with a placeholder for each number. Numbers of three digits keep the first one, because it is the
    /// kind of item: 2 for armour, 6 for materials.
    /// </summary>
    static string GetPattern(string key) =>
        NumberPattern().Replace(key, static number => number.Length > 2 ? $"{number.Value[0]}##" : "#");

    [GeneratedRegex(@"\d+")]
    private static partial Regex NumberPattern();

    /// <summary>
    /// Replaces the texts of the open sample with the longest ones of their kind. Returns whether any text was
    /// replaced.
    /// </summary>
    public bool ReplaceTexts(Sample sample)
    {
        if (samplesWithFixedItems.Contains(sample.Name))
            return false;
        var isReplaced = false;
        foreach (
            var labels in Engine
                .FindAll<Label>()
                .Where(static label => !label.IsLiteral && label.Values.Length == 0)
                .GroupBy(static label => GetPattern(label.Text))
        )
            if (keysByPattern.TryGetValue(labels.Key, out var keys))
                foreach (var (label, key) in labels.Zip(SortByWidth(keys)))
                {
                    label.Text = key;
                    isReplaced = true;
                }
        foreach (var canvas in Engine.CoordinateSpaces.OfType<Canvas>().ToArray())
            canvas.UpdateLayout();
        return isReplaced;
    }

    /// <summary>
    /// Returns the keys in descending order of the width of their texts, without texts that have placeholders.
    /// </summary>
    static IEnumerable<string> SortByWidth(string[] keys) =>
        keys.Where(static key => !Texts.Localize(key).Contains('{'))
            .OrderByDescending(static key => Font.MeasureWidth(Texts.Localize(key), Style.Body.Size));
}
