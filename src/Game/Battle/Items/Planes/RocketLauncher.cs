namespace Tolvane.QV.Battle;

/// <summary>Two volleys of rockets, straight up the field from behind the castle.</summary>
public sealed class RocketLauncher : Component
{
    const int Volleys = 2;
    const float BetweenVolleys = 0.2f, Speed = 0.5f, StartY = -9;
    static readonly float[] listPosRocket = [-3, -1.5f, 0, 1.5f, 3];
    /// <summary>Hit points, and seconds of the team's work, without which it would soon scratch nobody.</summary>
    const double Damage = 5000, OfTeam = 0.5;
    static readonly HeroDataModel hit = new();
    static readonly BulletModel load = new() { bulletType = BulletType.Missile, rangeAoe = 1.2f };

    static readonly Template launcher = new("RocketLauncher", static () => new Node { Components = [new RocketLauncher()] });
    static readonly Template rocket = new("Tomahawk", static () => new Sprite(Art.Get("shots/rocket"), 1.3f)
    {
        Tag = "Bullet",
        Children = [Effects.Smoke.Make()],
        Components = [new Body(), new CircleCollider(0.35f), new BulletPlayerNormal { bulletType = BulletType.Missile, _bulletModel = load, _hitEffect = Effects.Explosion }],
    });

    public static void SpawnRocket()
    {
        hit.damage = Damage + OfTeam * (CastleIngameController.GetInstance()?.heroDPS ?? 0);
        var pool = Pools.Get("IngameItems");
        var salvo = pool.Take(launcher).Need<RocketLauncher>();
        for (var volley = 0; volley < Volleys; volley++)
            foreach (var x in listPosRocket) salvo.Run(Launch(new(x, StartY), BetweenVolleys * volley + Chance.Range(0.1f, 0.4f)));
        pool.Return(salvo.Node, 1);
    }

    static IEnumerator<Wait> Launch(Vector2 from, float delay)
    {
        yield return Wait.Seconds(delay);
        SoundManager.PlaySound("Missille");
        var shot = Pools.Get("Bullet").Take(rocket, from).Need<BulletPlayerNormal>();
        shot.SetHeroDataModel(hit);
        shot.SetDirectionWithSpeed(Vector2.UnitY, Speed);
    }
}
