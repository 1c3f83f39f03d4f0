namespace Tolvane.QV.Tests;

public sealed class FeatureTests : TestHost
{
    static void SetWonStages(int stages)
    {
        Player.zoneID = stages / 10 + 1;
        Player.stageID = stages % 10;
    }

    [Fact]
    public void EveryFeatureHasUnlockRuleAndTexts()
    {
        Assert.Equal(Enum.GetValues<Feature>().Order(), Features.All.Select(static opening => opening.Feature).Order());
        Assert.DoesNotContain(
            Features.All.SelectMany(static opening => (string[])[opening.NameKey, opening.IntroductionKey]),
            static term => term.Length > 0 && Texts.Find(term) is null
        );
    }

    [Fact]
    public void FeatureUnlocksByStageAndRemoteSettings()
    {
        SetWonStages(33);
        Assert.False(Features.IsUnlocked(Feature.Endless));
        var remote = RemoteSettingSaveGame.GetInstance();
        remote.endlessZoneID = 4;
        remote.endlessStageID = 3;
        Assert.True(Features.IsUnlocked(Feature.Endless));
        remote.endlessMode = false;
        Assert.False(Features.IsUnlocked(Feature.Endless));
    }
}
