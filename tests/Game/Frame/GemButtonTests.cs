using Tolvane.QV.DevTools;

namespace Tolvane.QV.Tests;

public sealed class GemButtonTests : TestHost
{
    /// <summary>Scenes without anything to buy, which take long to build.</summary>
    static readonly string[] others = ["figures", "enemies", "bosses", "scenes", "effects"];

    [Fact]
    public void NoScreenSpendsGemsByOneTap()
    {
        Ringwall.Register();
        var (home, taps, faults) = (Device.DataFolder, 0, new List<string>());
        foreach (var sample in Gallery.Load().Where(static sample => !others.Contains(sample.Name.Split('/')[0])))
        {
            sample.Open(Path.Combine(home, sample.Name));
            foreach (var button in Stage.FindAll<PriceButton>().Where(static button => button.ActiveInHierarchy && button.Interactable && button.Prices.Any(static price => price.Sign == Signs.Gems)).ToList())
            {
                Player.money = Player.diamond = 1_000_000;
                button.Click();
                Stage.Play(0.1);
                taps++;
                if (Player.diamond < 1_000_000) faults.Add(sample.Name);
            }
        }
        Device.DataFolder = home;
        Assert.Empty(faults);
        Assert.True(taps > 20);
    }
}
