namespace Tolvane.QV.Heroes;

/// <summary>A thrown grenade, which flies in an arc and explodes where it lands.</summary>
public sealed class GrenadeControl : Component
{
    const float Speed = 12;
    const float ArcHeight = 1.6f;
    const float CastleStunSeconds = 2;

    readonly Sprite projectile = new(Art.Get("shots/grenade"), 0.9f);
    Hit hit = new();
    float radius;
    Enemy? thrower;

    /// <summary>The side that the explosion damages. <see cref="SkillTarget.Hero"/> includes the castle.</summary>
    public SkillTarget skillTarget { get; private set; }

    /// <summary>
    /// Creates a grenade and adds it to the scene. Call <see cref="ShowGrenade"/> or <see cref="ShowGrenadeDevuri"/> to
    /// throw it.
    /// </summary>
    public static GrenadeControl Create()
    {
        var grenade = new GrenadeControl();
        (Camera.Main as Node ?? Scenes.Current).Add(new Node("Grenade") { Components = [grenade] });
        return grenade;
    }

    protected override void OnCreate() => Node.Add(projectile);

    /// <summary>
    /// Throws the grenade of a hero. The radius of the explosion is the same at all levels of the skill.
    /// </summary>
    public void ShowGrenade(Vector2 startPos, Vector2 endPos, SkillModel skillModel, Hit hit)
    {
        this.hit = hit;
        radius = skillModel.atkRange;
        DropGrenade(startPos, endPos);
    }

    /// <summary>Throws a burning rock from a boss to the castle.</summary>
    public void ShowGrenadeDevuri(Vector2 startPos, Vector2 endPos, double dmg, Enemy boss)
    {
        skillTarget = SkillTarget.Hero;
        hit.damage = dmg;
        thrower = boss;
        projectile.Picture = Art.Get("bosses/props/30-lava-ball");
        projectile.Width = 1.8f;
        DropGrenade(startPos, endPos);
    }

    void DropGrenade(Vector2 startPos, Vector2 endPos)
    {
        SoundManager.PlaySound("throw");
        Tween
            .Custom(
                Node,
                Vector2.Distance(startPos, endPos) / Speed,
                u =>
                {
                    Node.WorldPosition =
                        Vector2.Lerp(startPos, endPos, u) + new Vector2(0, ArcHeight * 4 * u * (1 - u));
                    Node.Rotation = -540 * u;
                }
            )
            .Eased(Ease.Linear)
            .Then(Explode);
    }

    void Explode()
    {
        projectile.Active = false;
        Effects.Show(Effects.Explosion, Node.WorldPosition, Math.Max(1.2f, radius * 0.6f));
        SoundManager.PlaySoundAtPoint("explosion-large", Node);
        Camera.Main?.Shake(0.18f, 0.3f);
        if (skillTarget == SkillTarget.Enemy)
            Targets.HitAround(Node.WorldPosition, radius, hit);
        else
            CastleIngameController
                .GetInstance()
                ?.TakeDamage(new(hit.damage, thrower, Node) { StunSeconds = CastleStunSeconds, HitsAllHeroes = true });
        Node.Destroy();
    }
}
