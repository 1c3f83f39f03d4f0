using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class TextFitTests
{
    /// <summary>
    /// Checks every sample in every language, first with its own texts and then with the longest ones that could
    /// appear. Each language opens the sample again, because some texts are localised only once.
    /// </summary>
    [Fact]
    public void EveryTextExistsAndFitsInEveryLanguage()
    {
        var home = Directory.CreateTempSubdirectory("ringwall-").FullName;
        Device.DataFolder = home;
        Log.WritesToConsole = false;
        Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
        Ringwall.Register();
        string[] languages = [.. GameLanguage.All.Select(static language => language.Code).Distinct()];
        var longest = new LongestTexts();
        List<string> errors = [];
        foreach (
            var sample in Gallery
                .Load()
                .Where(static sample => !sample.Name.StartsWith("figures/", StringComparison.Ordinal))
        )
        foreach (var language in languages)
        {
            Device.Language = language;
            sample.Open(Path.Combine(home, language, sample.Name));
            IEnumerable<string> found = LayoutProblems.Find();
            if (longest.ReplaceTexts(sample))
                found = found.Union(LayoutProblems.Find());
            errors.AddRange(from misfit in found select $"{language} {sample.Name}: {misfit}");
            // A sample without words looks the same in every language.
            if (!Engine.FindAll<Label>().Any(static label => label.DisplayedText.Any(char.IsLetter)))
                break;
        }
        Engine.Reset();
        Singletons.Clear();
        Directory.Delete(home, recursive: true);
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
