namespace Tolvane.QV.Heroes;

/// <summary>What a mage throws, and what it does where it bursts.</summary>
public sealed record Volley(Template Shot, Template Burst, string Cue, string BurstCue, StatusEffect StatusEffect)
{
    public static readonly Volley Ice =
            new(CreateThrown("ice"), Effects.IceBurst, "ice-volley", "IceExplosion", StatusEffect.Frozen),
        Fire = new(CreateThrown("fire"), Effects.Explosion, "fire-whoosh", "FireExplosion5", StatusEffect.Burning);

    static Template CreateThrown(string shot) =>
        new("Thrown " + shot, () => new Sprite(Art.Get("shots/" + shot), 1.1f) { Children = [Effects.Smoke.Create()] });
}

/// <summary>Shots that fly to places all over the field and burst there.</summary>
public static class MageSkill2Control
{
    const float Speed = 15;
    static readonly Vector2[] listRandomPos =
    [
        new(-3, 5),
        new(0, 5),
        new(3, 5),
        new(-1.5f, 3.6f),
        new(1.5f, 3.6f),
        new(-3, 2.2f),
        new(0, 2.2f),
        new(3, 2.2f),
        new(-1.5f, 0.8f),
        new(1.5f, 0.8f),
        new(-3, -0.6f),
        new(0, -0.6f),
        new(3, -0.6f),
    ];

    /// <summary>Each goes to a place of its own as long as there are enough.</summary>
    public static void Throw(Vector2 from, Hit hit, int count, Volley volley)
    {
        SoundManager.PlaySound(volley.Cue);
        List<Vector2> free = [];
        for (var i = 0; i < count; i++)
        {
            if (free.Count == 0)
                free.AddRange(listRandomPos);
            var at = GameRandom.Pick(free);
            free.Remove(at);
            Throw(from, at, hit, volley);
        }
    }

    static void Throw(Vector2 from, Vector2 to, Hit hit, Volley volley)
    {
        var shot = Pools.Get("Bullet").Rent(volley.Shot, from, MainHeroIngameController.GetRotationAlong(to - from));
        shot.MoveToWorldPosition(to, Vector2.Distance(from, to) / Speed)
            .Eased(Ease.Linear)
            .Then(() =>
            {
                Pools.Get("Bullet").Return(shot);
                Effects.Show(volley.Burst, to, hit.atkRange / 1.2f);
                SoundManager.PlaySound(volley.BurstCue);
                Targets.HitAround(to, hit.atkRange, hit, volley.StatusEffect);
            });
    }
}
