namespace Tolvane.QV.Tests;

public sealed class OpensTests : TestHost
{
    static void Win(int stages)
    {
        Player.zoneID = stages / 10 + 1;
        Player.stageID = stages % 10;
    }

    [Fact]
    public void EveryFeatureHasOneLineAndATermForItsName()
    {
        Assert.Equal(Enum.GetValues<Feature>().Order(), Opens.All.Select(static opening => opening.Feature).Order());
        Assert.DoesNotContain(
            Opens.All.SelectMany(static opening => (string[])[opening.Name, opening.Words]),
            static term => term.Length > 0 && Texts.Find(term) is null
        );
    }

    [Fact]
    public void WhatIsOpenFollowsTheStagesAndTheOperators()
    {
        Win(33);
        Assert.False(Opens.IsOpen(Feature.Endless));
        var remote = RemoteSettingSaveGame.GetInstance();
        remote.endlessZoneID = 4;
        remote.endlessStageID = 3;
        Assert.True(Opens.IsOpen(Feature.Endless));
        remote.endlessMode = false;
        Assert.False(Opens.IsOpen(Feature.Endless));
    }
}
