namespace Tolvane.QV.Heroes;

/// <summary>Darkness in which time runs slowly while a scythe strikes everybody again and again.</summary>
public sealed class DarkZone : Component
{
    const float Slowed = 0.5f, Opening = 0.2f;
    const int MostStrikes = 1000;

    public static readonly Template Zone = new("DarkZone", static () => new Node
    {
        Children = [new Shade(), new Particles(Art.Get("effects/dust-puff")) { Rate = 30, Radius = 0.9f, Speed = (0.05f, 0.2f), Lifetime = (0.6f, 1.2f), Size = 0.1f, Shrink = 1.5f, From = Palette.Violet, To = Palette.Violet.Fade(0) }],
        Components = [new DarkZone()],
    });

    /// <summary>A dark disc, one unit around.</summary>
    sealed class Shade : Node
    {
        static readonly Color dark = Color.Mix(Palette.Violet, Palette.Ink, 0.7f).Fade(0.055f);

        protected override void Paint(Painter painter)
        {
            for (var size = 2f; size > 1.5f; size -= 0.05f) painter.Fill(Rect.Around(default, new(size, size)), dark, size / 2);
        }
    }

    public void ReaperUsedSkill2(SkillModel skill, HeroDataModel hit)
    {
        PaceTime(Slowed);
        Node.Zoom = 0;
        Node.ScaleTo(skill.atkRange, Opening);
        SoundManager.PlaySound("dark-zone");
        Run(Strike(skill, hit));
    }

    IEnumerator<Wait> Strike(SkillModel skill, HeroDataModel hit)
    {
        var strikes = skill.timeAoeDuration / skill.timeAoeInterval;
        for (var left = strikes is >= 1 and <= MostStrikes ? (int)strikes : 1; left > 0; left--)
        {
            yield return Wait.Seconds(skill.timeAoeInterval);
            SoundManager.PlaySound("slash");
            Targets.HitAround(Node.WorldPosition, skill.atkRange, hit, mark: Effects.Critical);
        }
        Node.ScaleTo(0, Opening).Then(() => Node.Destroy());
    }
}
