namespace Tolvane.QV.Pvp;

/// <summary>Steps a fight in game time and shows it on the field.</summary>
sealed class PvpFightView(PvpFight fight, Node ground) : Component, IPvpWatcher
{
    const float BombFrom = 7;
    const float GrenadeBow = 1.6f;

    /// <summary>Of shots that are already decided, in world units a second.</summary>
    const float SureSpeed = 45;

    /// <summary>Quick launchers fire many rockets a second. So far apart, in the world, are those that are seen to fly and to burst.</summary>
    const float RocketsApart = 2.2f,
        RocketBurst = 0.6f;

    /// <summary>For who falls by a skill.</summary>
    const float SlowMotion = 0.3f,
        SlowSeconds = 0.6f;

    readonly Dictionary<HeroPvpInGameControl, PvpFighterView> fighters = [];
    readonly Dictionary<PvpShot, Node> shots = [];
    readonly Dictionary<PvpBox, Node> boxes = [];
    double lag;

    /// <summary>Somebody lost so much life.</summary>
    public event Action<HeroPvpInGameControl>? Struck;

    /// <summary>One side has nobody left.</summary>
    public event Action? Ended;

    protected override void OnCreate()
    {
        fight.Watcher = this;
        foreach (var hero in fight.Mine.Concat(fight.Rivals))
            Show(hero);
    }

    void Show(HeroPvpInGameControl hero) => fighters[hero] = ground.Add(new PvpFighterView(hero));

    protected override void OnFrame()
    {
        for (lag += Time.Delta; lag >= PvpFight.Step && fight.gameStatus == GameStatus.Play; lag -= PvpFight.Step)
            fight.Advance();
        Follow();
        if (fight.gameStatus == GameStatus.Play)
            return;
        Enabled = false;
        foreach (var hero in fighters.Values)
            if (hero.Fighter.heroType == PvpHeroType.Player == (fight.gameStatus == GameStatus.Win))
                hero.Cheer();
        Ended?.Invoke();
    }

    void Follow()
    {
        foreach (var (hero, view) in fighters.ToArray())
        {
            view.Follow(
                hero.targetOpponent is { IsDead: false } target && fighters.TryGetValue(target, out var other)
                    ? other.Middle
                    : null
            );
            if (!hero.IsGone)
                continue;
            Effects.Show(Effects.Dust, view.Middle, 1.6f);
            fighters.Remove(hero);
            view.Destroy();
        }
        foreach (var (shot, look) in shots.ToArray())
        {
            Follow(shot);
            if (!shot.Over && fight.gameStatus == GameStatus.Play)
                continue;
            if (shot is PvpRocket { Over: true })
                Explode(look.WorldPosition, RocketBurst);
            shots.Remove(shot);
            look.Destroy();
        }
        foreach (var (box, look) in boxes.ToArray())
        {
            if (!box.Over)
                continue;
            Effects.Show(Effects.Arrival, look.WorldPosition);
            boxes.Remove(box);
            look.Destroy();
        }
    }

    void Follow(PvpShot shot)
    {
        shots[shot].WorldPosition = High(shot.Position + shot.Velocity * (float)lag);
        if (shot.Velocity != default)
            shots[shot].Rotation = Turn(shot.Position, shot.Velocity);
    }

    /// <summary>Shots fly at the height of the guns.</summary>
    static Vector2 High(Vector2 arena) => PvpField.World(arena) + new Vector2(0, 0.7f);

    static float Turn(Vector2 at, Vector2 way) =>
        MainHeroIngameController.TurnOf(PvpField.World(at + way) - PvpField.World(at));

    void IPvpWatcher.OnFired(HeroPvpInGameControl by)
    {
        if (!fighters.TryGetValue(by, out var view) || by.heroData.GetWeaponModel() is not { } weapon)
            return;
        if (!view.Shoot())
            return;
        var bullet = WeaponBulletData.Get(weapon.itemID);
        SoundManager.PlaySoundAtPoint(weapon.bulletModel.audioShoot ?? "", view);
        if (by.targetOpponent is not { } target)
            return;
        var way = High(target.Position) - view.Body.Muzzle;
        var turn = MainHeroIngameController.TurnOf(way);
        Effects.Show(Effects.Muzzle(bullet.element), view.Body.Muzzle, 1, turn);
        if (
            weapon.bulletModel.bulletType is BulletType.Hitscan or BulletType.Sniper or BulletType.Shotgun
            && Effects.Show(bullet.look, view.Body.Muzzle, 1, turn) is Flight flight
        )
            flight.Fly(way.Length(), SureSpeed);
    }

    void IPvpWatcher.OnLaunched(PvpShot shot)
    {
        if (
            shot is PvpRocket
            && shots.Any(other =>
                other.Key is PvpRocket
                && other.Key.By == shot.By
                && Vector2.Distance(other.Value.WorldPosition, High(shot.Position)) < RocketsApart
            )
        )
            return;
        var (picture, width) = shot.Bolt is { } reach
            ? (shot.By is PvpHeroRedEyes ? "plasma" : "fire", 1.2f + reach)
            : (WeaponBulletData.Get(shot.By.Weapon).shot, 0.8f);
        var look = shots[shot] = ground.Parent!.Add(new Sprite(Art.Get("shots/" + picture), width));
        if (shot is PvpRocket || shot.Bolt is not null)
            look.Add(Effects.Smoke.Make());
        Follow(shot);
    }

    void IPvpWatcher.OnStruck(HeroPvpInGameControl who, double damage, bool critical)
    {
        Struck?.Invoke(who);
        if (!fighters.TryGetValue(who, out var view) || !view.Hurt(damage))
            return;
        SoundManager.PlaySoundAtPoint(SoundManager.BeingHit, view, 0.5f);
        Effects.Show(Effects.Impact(critical ? Element.Fire : Element.Plain), view.Middle, 0.7f);
    }

    void IPvpWatcher.OnFell(HeroPvpInGameControl who)
    {
        if (!fighters.TryGetValue(who, out var view))
            return;
        view.Die();
        if (!who.FellBySkill)
            return;
        Effects.Show(Effects.Triumph, view.Middle);
        Run(SlowDown());
    }

    IEnumerator<Wait> SlowDown()
    {
        var slow = PaceTime(SlowMotion);
        yield return Wait.Real(SlowSeconds);
        slow.End();
    }

    void IPvpWatcher.OnCast(HeroPvpInGameControl by)
    {
        if (fighters.TryGetValue(by, out var view))
            view.Cast();
    }

    void IPvpWatcher.OnThrown(PvpThing thing, Vector2 from, Vector2 to, float seconds)
    {
        var (start, end) =
            thing == PvpThing.Bomb
                ? (PvpField.World(to) + new Vector2(0, BombFrom), PvpField.World(to))
                : (High(from), PvpField.World(to));
        var (picture, bow) = thing switch
        {
            PvpThing.Bomb => ("bomb-air", 0f),
            PvpThing.Snowball => ("snowball", 0.5f),
            _ => ("grenade", GrenadeBow),
        };
        var look = ground.Parent!.Add(new Sprite(Art.Get($"shots/{picture}"), 0.8f) { Position = start });
        Tween
            .Custom(
                look,
                seconds,
                u => look.Position = Vector2.Lerp(start, end, u) + new Vector2(0, bow * 4 * u * (1 - u))
            )
            .Eased(thing == PvpThing.Bomb ? Ease.InQuad : Ease.Linear)
            .Then(() => look.Destroy());
    }

    void IPvpWatcher.OnBurst(PvpThing thing, Vector2 at, float radius)
    {
        // Those that are seen to fly burst where their picture ends.
        if (thing == PvpThing.Rocket)
            return;
        Explode(
            PvpField.World(at),
            Math.Clamp(radius * 0.35f, 0.7f, 1.4f),
            thing == PvpThing.Grenade ? "explosion-large" : "explosion-small"
        );
        Camera.Main?.Shake(0.05f, 0.15f);
    }

    static void Explode(Vector2 at, float size, string cue = "explosion-small")
    {
        Effects.Show(Effects.Explosion, at, size);
        SoundManager.PlaySound(cue, 0.6f);
    }

    void IPvpWatcher.OnSnow(Vector2 at, float seconds)
    {
        SoundManager.PlaySound("Cannon_ice");
        var snow = ground.Parent!.Add(
            new Node("Snow")
            {
                Position = PvpField.World(at),
                Order = -1,
                Children =
                [
                    new Stamp("effects/ice-trap", 2.6f) { Grow = (0.2f, 1), Life = seconds },
                    Effects.IceBurst.Make(),
                ],
            }
        );
        snow.Destroy(seconds);
    }

    void IPvpWatcher.OnBeam(HeroPvpInGameControl by, Vector2 way, float seconds)
    {
        if (!fighters.TryGetValue(by, out var view))
            return;
        var end = High(by.Position + way) - High(by.Position);
        Streak outer = new(0.7f) { Color = Palette.Blue.Fade(0.5f), Life = seconds };
        Streak inner = new(0.25f) { Life = seconds };
        outer.Set(default, end);
        inner.Set(default, end);
        var beam = ground.Parent!.Add(
            new Node("Beam")
            {
                Position = view.Body.Muzzle,
                Children = [outer, inner, new Stamp("effects/muzzle-electric", 1.4f) { Pulse = 8 }],
            }
        );
        beam.Destroy(seconds);
        SoundManager.PlaySound("spin-area");
    }

    void IPvpWatcher.OnPlane(PvpHeroType side)
    {
        const float Away = 9;
        const float Height = 5.5f;
        const float Flight = 5;
        var from = side == PvpHeroType.Player ? -Away : Away;
        var plane = ground.Parent!.Add(
            new Node("AirStrike")
            {
                Position = new(from, Height),
                Children = [new Figure("flyers/plane-bomber") { Rotation = from < 0 ? -90 : 90 }],
            }
        );
        plane.MoveTo(new Vector2(-from, Height), Flight).Eased(Ease.Linear).Then(() => plane.Destroy());
        SoundManager.PlaySound("bomber");
    }

    void IPvpWatcher.OnBox(PvpBox box)
    {
        boxes[box] = ground.Add(
            new Sprite(Art.Get("shots/clown-box"), 1.1f)
            {
                Position = PvpField.World(box.Position) + new Vector2(0, 0.4f),
            }
        );
        SoundManager.PlaySound("clown-box");
    }

    void IPvpWatcher.OnClone(HeroPvpInGameControl clone) => Show(clone);
}
