namespace Tolvane.QV.Heroes;

/// <summary>The appearance and the sounds of the shots that <see cref="MageSkill2Control"/> throws.</summary>
/// <param name="Shot">The template of the shot's picture.</param>
/// <param name="Burst">The template of the explosion.</param>
/// <param name="Cue">The name of the sound of the throw.</param>
/// <param name="BurstCue">The name of the sound of the explosion.</param>
/// <param name="StatusEffect">The status effect to show on enemies that are hit.</param>
public sealed record Volley(Template Shot, Template Burst, string Cue, string BurstCue, StatusEffect StatusEffect)
{
    public static readonly Volley Ice =
            new(CreateThrown("ice"), Effects.IceBurst, "ice-volley", "IceExplosion", StatusEffect.Frozen),
        Fire = new(CreateThrown("fire"), Effects.Explosion, "fire-whoosh", "FireExplosion5", StatusEffect.Burning);

    static Template CreateThrown(string pictureName) =>
        new(
            "Thrown " + pictureName,
            () => new Sprite(Art.Get("shots/" + pictureName), 1.1f) { Children = [Effects.Smoke.Create()] }
        );
}

/// <summary>A skill that throws shots to positions all over the field, where they explode.</summary>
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

    /// <summary>
    /// Throws <paramref name="shotCount"/> shots from <paramref name="start"/> to random positions on the battlefield,
    /// where they explode with the damage and effects of <paramref name="hit"/>. <paramref name="volley"/> determines
    /// their look and sounds.
    /// </summary>
    public static void Throw(Vector2 start, Hit hit, int shotCount, Volley volley)
    {
        SoundManager.PlaySound(volley.Cue);
        List<Vector2> free = [];
        for (var i = 0; i < shotCount; i++)
        {
            if (free.Count == 0)
                free.AddRange(listRandomPos);
            var at = GameRandom.Pick(free);
            free.Remove(at);
            Throw(start, at, hit, volley);
        }
    }

    static void Throw(Vector2 start, Vector2 target, Hit hit, Volley volley)
    {
        var shot = Pools
            .Get("Bullet")
            .Rent(volley.Shot, start, MainHeroIngameController.GetRotationAlong(target - start));
        shot.MoveToWorldPosition(target, Vector2.Distance(start, target) / Speed)
            .Eased(Ease.Linear)
            .Then(() =>
            {
                Pools.Get("Bullet").Return(shot);
                Effects.Show(volley.Burst, target, hit.atkRange / 1.2f);
                SoundManager.PlaySound(volley.BurstCue);
                Targets.HitAround(target, hit.atkRange, hit, volley.StatusEffect);
            });
    }
}
