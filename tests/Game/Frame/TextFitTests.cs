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
        foreach (var language in GameLanguage.All.Select(static language => language.Code).Distinct())
        {
            Device.Language = language;
            foreach (var sample in Gallery.Load().Where(static sample => !sample.Name.StartsWith("figures/", StringComparison.Ordinal)))
            {
                sample.Open(Path.Combine(home, language, sample.Name));
                faults.AddRange(from misfit in Misfits.Find() select $"{language} {sample.Name}: {misfit}");
            }
        }
        Device.DataFolder = home;
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
