using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class TextFitTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("ringwall-").FullName;
    readonly string[] languages = [.. GameLanguage.All.Select(static language => language.Code).Distinct()];

    public TextFitTests()
    {
        Device.DataFolder = home;
        Log.WritesToConsole = false;
        Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
    }

    public void Dispose()
    {
        Engine.Reset();
        Singletons.Clear();
        Directory.Delete(home, recursive: true);
    }

    /// <summary>
    /// Checks every sample in every language, first with its own texts and then with the longest ones that could
    /// appear. Each language opens the sample again, because some texts are localised only once.
    /// </summary>
    [Fact]
    public void EveryTextExistsAndFitsInEveryLanguage()
    {
        Ringwall.Register();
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
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }

    /// <summary>Checks everything that the repair drone explains. The samples show only some of it.</summary>
    [Fact]
    public void EveryTutorialTextFitsInEveryLanguage()
    {
        string[] keys =
        [
            .. Texts
                .OriginalTexts.SelectMany(static topic => topic.Value.Keys)
                .Where(static key => key.Contains("tutorial", StringComparison.OrdinalIgnoreCase)),
        ];
        Assert.NotEmpty(keys);
        List<string> errors = [];
        foreach (var language in languages)
        {
            Texts.SetLanguage(language);
            foreach (var key in keys)
            {
                Engine.Reset();
                var box = new ChatBox();
                var canvas = new Canvas { Children = [box] };
                Scenes.Current.Add(canvas);
                box.ShowText(key);
                Engine.Play(1);
                canvas.UpdateLayout();
                errors.AddRange(from misfit in LayoutProblems.Find() select $"{language} {key}: {misfit}");
            }
        }
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
