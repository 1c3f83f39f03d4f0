namespace Tolvane.QV.Heroes;

/// <summary>Roots that break out of the ground and hold whoever stands there.</summary>
public sealed class AllieshAOESkillControl : Component
{
    const float Warning = 0.5f;
    const float Standing = 1.5f;
    static readonly Vector2[] places =
    [
        new(-0.5f, 0.45f),
        new(0.5f, 0.4f),
        new(0, 0),
        new(-0.65f, -0.3f),
        new(0.6f, -0.35f),
    ];

    public static readonly Template Roots = new(
        "Roots",
        static () => new Node { Components = [new AllieshAOESkillControl()] }
    );

    public void Activate(Hit hit) => Run(HideAoeSkill(hit));

    IEnumerator<Wait> HideAoeSkill(Hit hit)
    {
        var ring = Node.Add(new PictureEffect("effects/strike-circle", hit.atkRange * 2) { PulsesPerSecond = 2 });
        SoundManager.PlaySoundAtPoint("rock-hit", Node);
        yield return Wait.Seconds(Warning);
        ring.Destroy();
        foreach (var at in places)
            Node.Add(
                new PictureEffect("effects/roots", hit.atkRange * 0.75f)
                {
                    Position = at * hit.atkRange,
                    Duration = Standing,
                    ScaleRange = (0.2f, 1),
                    EaseOutPower = 12,
                    FadeStart = 0.8f,
                }
            );
        Camera.Main?.Shake(0.12f, 0.3f);
        Targets.HitAround(Node.WorldPosition, hit.atkRange, hit);
        Node.Destroy(Standing);
    }
}

/// <summary>A beam that stands for a moment and strikes everybody in it several times.</summary>
public sealed class AlliesSkillLineControl : Component
{
    const float Length = 16;
    const float Width = 1.1f;
    const float Pause = 0.5f;
    const float After = 1;
    const int Strikes = 3;

    public static readonly Template Beam = new(
        "ThunderBeam",
        static () =>
            new Node
            {
                Components = [new AlliesSkillLineControl()],
                Children = [.. HeroLineSkillControl.CreateRays(Length, Width, Palette.Violet)],
            }
    );

    readonly List<Collider> inside = [];

    public void Activate(Hit hit, Vector2 at)
    {
        Node.Rotation = MainHeroIngameController.GetRotationAlong(at - Node.WorldPosition);
        Run(UsedSkill(hit, Vector2.Normalize(at - Node.WorldPosition) * Length / 2));
    }

    /// <summary>Whoever was in it at the last strike is struck once more, wherever he is by then.</summary>
    IEnumerator<Wait> UsedSkill(Hit hit, Vector2 half)
    {
        SoundManager.PlaySoundAtPoint("power-bolt", Node);
        for (var i = 0; i <= Strikes; i++)
        {
            if (i < Strikes)
                Triggers.FindInBox(
                    Node.WorldPosition + half,
                    new(Width, Length),
                    Node.Rotation,
                    hit.EnemyLayer,
                    inside
                );
            foreach (var touched in inside)
            {
                if (touched.Destroyed || touched.Get<ITarget>() is not { } enemy || !enemy.IsLive())
                    continue;
                Effects.Show(Effects.GetImpact(Element.Electric), enemy.GetCentre());
                enemy.Hit(hit, wide: true);
            }
            Camera.Main?.Shake(0.06f, 0.2f);
            yield return Wait.Seconds(i < Strikes ? Pause : After);
        }
        Node.Destroy();
    }
}
