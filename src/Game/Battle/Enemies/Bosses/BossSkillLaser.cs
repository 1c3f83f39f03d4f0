namespace Tolvane.QV.Battle;

/// <summary>The beams that go from a boss's eyes to the castle when the boss roars. They cause no damage.</summary>
public sealed class BossSkillLaser : Component
{
    const float BeamSeconds = 3;
    const float EyeDistance = 0.16f;
    static readonly Template fireBeam = new(
        "FireBeam",
        static () =>
            new Polyline(0.16f)
            {
                Color = "#FFF3A0",
                EndColor = Palette.Fire,
                EndWidthRatio = 1.8f,
                DurationSeconds = BeamSeconds,
            }
    );
    static readonly Vector2 aboveCastle = new(0, 1);

    readonly List<Node> shownEffects = [];

    protected override void OnCreate() =>
        Node.GetRequired<Enemy>().GetEnemyRenderer().EventReached += name =>
        {
            if (name == "roar")
                GolemUsedSkillLazerEyes();
        };

    /// <summary>Shows the beams for three seconds.</summary>
    public void GolemUsedSkillLazerEyes()
    {
        StopUsedSkillLazeEyes();
        if (CastleIngameController.GetInstance() is not { } castle)
            return;
        var eyes = Node.GetRequired<Enemy>().GetEnemyRenderer().GetSlotPosition("Eyes");
        var target = castle.Node.WorldPosition + aboveCastle;
        foreach (var side in (ReadOnlySpan<float>)[-EyeDistance, EyeDistance])
        {
            var start = eyes + new Vector2(side, 0);
            var beam = Effects.Show(fireBeam, start);
            ((Polyline)beam).SetPoints(default, target - start);
            shownEffects.Add(beam);
        }
        shownEffects.Add(Effects.Show(Effects.FirePatch, target));
        SoundManager.PlaySoundAtPoint("laser-loop", Node);
        Delay(BeamSeconds, StopUsedSkillLazeEyes);
    }

    /// <summary>Removes the beams.</summary>
    public void StopUsedSkillLazeEyes()
    {
        CancelDelayedCalls();
        shownEffects.ForEach(Effects.Remove);
        shownEffects.Clear();
    }

    protected override void OnDisable() => StopUsedSkillLazeEyes();
}
