namespace Tolvane.QV.Heroes;

/// <summary>The templates of large skill shots, which only stop at the border of the field.</summary>
public static class SkillShots
{
    /// <summary>The time in seconds until each part of the beam behind a shot disappears.</summary>
    const float BeamSeconds = 0.5f;

    /// <summary>The colour in the picture "plasma" that is replaced by the colour of the beam.</summary>
    static readonly Color plasmaColor = "#8A4FE8";

    public static readonly Color CrimsonBeam = "#FF3D5E";
    public static readonly Color SoulBeam = "#A35CFF";
    public static readonly Color FireBeam = "#FF7A2A";

    public static readonly Template Plasma = CreateSkillShot("plasma", 1.6f, 0.6f, Element.Electric, CrimsonBeam);
    public static readonly Template Arrow = CreateSkillShot("arrow", 2.6f, 0.7f, Element.Plain, "#FFC02E");
    public static readonly Template Soul = CreateSkillShot("plasma", 3.4f, 1.4f, Element.Poison, SoulBeam);
    public static readonly Template Lance = CreateSkillShot("fire", 2.8f, 1.4f, Element.Fire, FireBeam);

    /// <summary>
    /// Creates the template of a large shot for a skill, which hits all enemies within <paramref name="hitRadius"/> of
    /// its path. <paramref name="element"/> determines the visual effect of each hit. For the other parameters, see
    /// <see cref="CreateView"/>.
    /// </summary>
    static Template CreateSkillShot(
        string pictureName,
        float width,
        float hitRadius,
        Element element,
        Color beamColor
    ) =>
        new(
            "Skill" + pictureName,
            () =>
                new Node
                {
                    Tag = "Skill",
                    Children = [CreateView(pictureName, width, hitRadius * 1.2f, beamColor)],
                    Components =
                    [
                        new Body(),
                        new CircleCollider(hitRadius),
                        new BulletPlayerNormal { speed = 1, _hitEffect = Effects.GetImpact(element) },
                    ],
                }
        );

    /// <summary>Creates the picture of a large shot, which draws a beam behind it while it moves.</summary>
    /// <param name="pictureName">The name of the picture, without its folder "shots/".</param>
    /// <param name="width">The width of the picture in world units.</param>
    /// <param name="beamWidth">The width of the beam in world units.</param>
    public static Node CreateView(string pictureName, float width, float beamWidth, Color beamColor) =>
        new()
        {
            Children =
            [
                Effects.Smoke.Create(),
                new Trail(beamWidth, beamColor, BeamSeconds) { EndWidthRatio = 0.5f },
                new Trail(beamWidth * 0.45f, "#FFF6E4", BeamSeconds),
                new Sprite(Art.GetRecolored($"shots/{pictureName}", plasmaColor, beamColor), width),
            ],
        };
}
