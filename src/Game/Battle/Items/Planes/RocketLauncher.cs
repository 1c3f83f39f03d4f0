namespace Tolvane.QV.Battle;

/// <summary>Fires two volleys of rockets from behind the castle straight up the field.</summary>
public sealed class RocketLauncher : Component
{
    const int Volleys = 2;
    const float VolleyInterval = 0.2f;
    const float Speed = 0.5f;
    const float StartY = -9;

    /// <summary>
    /// The X coordinates at which the rockets start. They are closer together in the middle, so that three of them hit
    /// a boss.
    /// </summary>
    static readonly float[] listPosRocket = [-3, -1, 0, 1, 3];
    const double Damage = 5000;
    const double TeamSeconds = 0.7;
    static readonly Hit hit = new();
    static readonly BulletModel load = new() { bulletType = BulletType.Missile, rangeAoe = 1.2f };

    static readonly Template launcher = new(
        "RocketLauncher",
        static () => new Node { Components = [new RocketLauncher()] }
    );
    static readonly Template rocket = new(
        "Tomahawk",
        static () =>
            new Sprite(Art.Get("shots/rocket"), 1.3f)
            {
                Tag = "Bullet",
                Children = [Effects.Smoke.Create()],
                Components =
                [
                    new Body(),
                    new CircleCollider(0.35f),
                    new BulletPlayerNormal
                    {
                        bulletType = BulletType.Missile,
                        _bulletModel = load,
                        _hitEffect = Effects.Explosion,
                    },
                ],
            }
    );

    /// <summary>Fires all rockets.</summary>
    public static void SpawnRocket()
    {
        hit.damage = BombDamage.CalculateDamage(Damage, TeamSeconds);
        var pool = Pools.Get("IngameItems");
        var salvo = pool.Rent(launcher).GetRequired<RocketLauncher>();
        for (var volley = 0; volley < Volleys; volley++)
            foreach (var x in listPosRocket)
                salvo.Run(Launch(new(x, StartY), VolleyInterval * volley + GameRandom.Range(0.1f, 0.4f)));
        pool.Return(salvo.Node, 1);
    }

    static IEnumerator<Wait> Launch(Vector2 from, float delay)
    {
        yield return Wait.Seconds(delay);
        SoundManager.PlaySound("Missille");
        var shot = Pools.Get("Bullet").Rent(rocket, from).GetRequired<BulletPlayerNormal>();
        shot.SetHeroDataModel(hit);
        shot.SetDirectionWithSpeed(Vector2.UnitY, Speed);
    }
}
