namespace Tolvane.QV.Tests;

public sealed class BuffRingTests : TestHost
{
    [Fact]
    public void BuffTimerRestartsWhenBuffIsAddedAgain()
    {
        var rings = new BuffDebuffUIController();
        Scenes.Current.Add(new Node { Components = [rings] });
        rings.AddBuff(new() { skillID = 2, duaration = 10 }, null);
        Engine.Play(5);
        Assert.Equal(0.5, rings.GetTimeFractionLeft(0, 2), 0.02);
        rings.AddBuff(new() { skillID = 2, duaration = 10 }, null);
        Assert.Equal(1, rings.GetTimeFractionLeft(0, 2), 0.02);
        Engine.Play(10.1);
        Assert.Equal(0, rings.GetTimeFractionLeft(0, 2));
    }

    [Fact]
    public void RepeatedAllyBuffShowsOnlyOneIcon()
    {
        var rings = new BuffDebuffUIController();
        Scenes.Current.Add(new Node { Components = [rings] });
        var ally = Game.GetAlliesHeroWithID(1)!;
        ally.isSupport = true;
        var blessing = new SkillModel { skillID = 2, duaration = 10 };
        var passive = new SkillModel { skillID = 3, Kind = SkillKind.Passive };
        foreach (var skill in (SkillModel[])[blessing, blessing, passive])
            rings.AddBuff(skill, ally);
        Assert.Equal((2, 0), (rings.Icons.ChildNodes.Count, rings.GetTimeFractionLeft(ally.charID, 2)));
        Engine.Play(10.2);
        Assert.Single(rings.Icons.ChildNodes);
    }
}
