namespace Tolvane.QV.Heroes;

/// <summary>The templates of large skill shots, which only stop at the border of the field.</summary>
public static class SkillShots
{
    public static readonly Template Plasma = CreateSkillShot("plasma", 2, 0.6f, Element.Electric);
    public static readonly Template Arrow = CreateSkillShot("arrow", 2.6f, 0.7f, Element.Plain);
    public static readonly Template Soul = CreateSkillShot("plasma", 3.4f, 1.4f, Element.Poison, "#C58CFF");
    public static readonly Template Lance = CreateSkillShot("fire", 2.8f, 1.4f, Element.Fire);

    /// <summary>
    /// Creates the template of a large shot for a skill, which hits all enemies within <paramref name="hitRadius"/> of
    /// its path. <paramref name="pictureName"/> is the name of a picture in the folder "shots/", and
    /// <paramref name="width"/> is its width in world units. <paramref name="element"/> determines the visual effect of
    /// each hit.
    /// </summary>
    static Template CreateSkillShot(
        string pictureName,
        float width,
        float hitRadius,
        Element element,
        Color? tint = null
    ) =>
        new(
            "Skill" + pictureName,
            () =>
                new Sprite(Art.Get($"shots/{pictureName}"), width)
                {
                    Tag = "Skill",
                    Tint = tint ?? Color.White,
                    Children = [Effects.Smoke.Create()],
                    Components =
                    [
                        new Body(),
                        new CircleCollider(hitRadius),
                        new BulletPlayerNormal { speed = 1, _hitEffect = Effects.GetImpact(element) },
                    ],
                }
        );
}
