namespace Tolvane.QV.Tests;

public sealed class BuffRowTests : TestHost
{
    [Fact]
    public void ABuffHasOneIconForItsTime()
    {
        var row = new BuffDebuffUIController();
        Scenes.Current.Add(new Canvas { Children = [row] });
        int Icons() => row.FindAll<BuffInfoUI>().Count();
        SkillModel active = new() { skillID = 2, duaration = 10 }, passive = new() { skillID = 3, Kind = SkillKind.Passive };
        row.AddBuff(active, null);
        row.AddBuff(active, null);
        row.AddBuff(passive, null);
        Assert.Equal(2, Icons());
        Stage.Play(9.9);
        Assert.Equal(2, Icons());
        Stage.Play(0.2);
        Assert.Equal(1, Icons());
        row.AddBuff(active, null);
        Assert.Equal(2, Icons());
        Assert.Empty(Log.Errors);
    }
}
