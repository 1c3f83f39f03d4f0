using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class TextFitTests : TestHost
{
    /// <summary>Opens every sample anew in every language, as the gallery does: what was asked for once is written anew, too.</summary>
    [Fact]
    public void EveryTextFitsInEveryLanguage()
    {
        Ringwall.Register();
        var home = Device.DataFolder;
        List<string> faults = [];
        string[] languages = [.. GameLanguage.All.Select(static language => language.Code).Distinct()];
        foreach (var sample in Gallery.Load().Where(static sample => !sample.Name.StartsWith("figures/", StringComparison.Ordinal)))
            foreach (var language in languages)
            {
                Device.Language = language;
                sample.Open(Path.Combine(home, language, sample.Name));
                faults.AddRange(from misfit in Misfits.Find() select $"{language} {sample.Name}: {misfit}");
                // Without words it looks the same everywhere.
                if (!Stage.FindAll<Label>().Any(static label => label.Shown.Any(char.IsLetter))) break;
            }
        Device.DataFolder = home;
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
