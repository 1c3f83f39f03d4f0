using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class TextFitTests : TestHost
{
    /// <summary>Builds every sample once and lets it change its language: what the screen's first language fits into, all others must fit into, too.</summary>
    [Fact]
    public void EveryTextFitsInEveryLanguage()
    {
        Ringwall.Register();
        var home = Device.DataFolder;
        List<string> faults = [];
        foreach (var sample in Gallery.Load().Where(static sample => !sample.Name.StartsWith("figures/", StringComparison.Ordinal)))
        {
            sample.Open(Path.Combine(home, sample.Name));
            var known = Misfits.Find();
            foreach (var language in GameLanguage.All.Select(static language => language.Code).Distinct())
            {
                Texts.Use(language);
                Stage.Step(0);
                foreach (var canvas in Stage.FindAll<Canvas>()) canvas.Layout();
                faults.AddRange(from misfit in Misfits.Find() where !known.ContainsKey(misfit.Key) select $"{language} {sample.Name}: {misfit.Value}");
            }
        }
        Device.DataFolder = home;
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
