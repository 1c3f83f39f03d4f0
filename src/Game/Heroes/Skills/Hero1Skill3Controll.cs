using System.Numerics;

namespace Tolvane.QV.Heroes;

/// <summary>Lightning that stands on several places of the field for a moment.</summary>
public sealed class Hero1Skill3Controll : Component
{
    const float Warning = 0.5f, Shown = 2, After = 1;
    static readonly Vector2[] places = [new(-2.6f, 0.5f), new(0, 2), new(2.6f, 0.5f), new(-1.4f, 4.6f), new(1.4f, 4.6f)];

    public static readonly Template Storm = new("Storm", static () => new Node { Components = [new Hero1Skill3Controll()], Children = [.. places.Select(Bolt)] });

    static Node Bolt(Vector2 at) => new()
    {
        Position = at,
        Tag = "HeroSkill",
        Active = false,
        Children =
        [
            new Stamp("effects/impact-electric", 2.6f) { Pulse = 9 },
            new Particles(Art.Get("effects/impact-electric")) { Rate = 14, Radius = 1.2f, Size = 0.45f, Speed = (0, 1) },
        ],
        Components = [new CircleCollider(1.25f), new HeroSkillControll()],
    };

    public void SetHeroData(HeroDataModel hero)
    {
        foreach (var area in Node.FindAll<HeroSkillControll>()) area.SetHeroData(hero);
    }
    public void ShowListCollider2dSkill() => Run(ShowCollider(Warning));

    IEnumerator<Wait> ShowCollider(float delayTime)
    {
        SoundManager.PlaySound("electric");
        yield return Wait.Seconds(delayTime);
        Camera.Main?.Shake(0.15f, 0.3f);
        foreach (var area in Node.All) area.Active = true;
        yield return Wait.Seconds(Shown);
        foreach (var area in Node.All) area.Active = false;
        Node.Destroy(After);
    }
}
