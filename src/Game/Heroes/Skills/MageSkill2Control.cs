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

    /// <summary>Throws the given number of shots. Each has a different target as long as there are enough.</summary>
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
