namespace Tolvane.QV.Tests;

public sealed class BuffRingTests : TestHost
{
    [Fact]
    public void ABuffRunsForItsTimeAndBeginsAnewWhenItIsGivenAgain()
    {
        var rings = new BuffDebuffUIController();
        Scenes.Current.Add(new Node { Components = [rings] });
        rings.AddBuff(new() { skillID = 2, duaration = 10 }, null);
        rings.AddBuff(new() { skillID = 3, Kind = SkillKind.Passive, duaration = 10 }, null);
        Stage.Play(5);
        Assert.Equal((0.5f, 0), (MathF.Round(rings.Left(0, 2), 1), rings.Left(0, 3)));
        rings.AddBuff(new() { skillID = 2, duaration = 10 }, null);
        Assert.Equal(1, rings.Left(0, 2), 0.02);
        Stage.Play(10.1);
        Assert.Equal(0, rings.Left(0, 2));
    }
}
