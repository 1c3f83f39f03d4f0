namespace Tolvane.QV.Pvp;

/// <summary>Runs a fight in game time and displays it on the field.</summary>
sealed class PvpFightView(PvpFight fight, Node ground) : Component, IPvpFightObserver
{
    const float BombDropHeight = 7;
    const float GrenadeArcHeight = 1.6f;

    /// <summary>
    /// The speed of shots that hit immediately, in world units per second. The drawn shot is only an effect and does no
    /// damage.
    /// </summary>
    const float HitscanSpeed = 45;

    /// <summary>
    /// The minimum distance between two displayed rockets of a fighter, because some weapons fire many per second, and
    /// the size of their explosions. Both are in world units.
    /// </summary>
    const float MinRocketDistance = 2.2f,
        RocketBurstSize = 0.6f;

    /// <summary>The time scale and the duration of the slow motion after a skill has defeated a fighter.</summary>
    const float SlowMotionScale = 0.3f,
        SlowSeconds = 0.6f;

    /// <summary>The time in seconds in which a skill shot fades out after it has ended.</summary>
    const float ShotFadeSeconds = 0.4f;

    readonly Dictionary<HeroPvpInGameControl, PvpFighterView> fighters = [];
    readonly Dictionary<PvpShot, Node> shots = [];
    readonly Dictionary<PvpBox, Node> boxes = [];
    double unsimulatedTime;

    /// <summary>Raised when a fighter has lost hit points.</summary>
    public event Action<HeroPvpInGameControl>? HeroHit;

    /// <summary>Raised when the fight has ended.</summary>
    public event Action? Ended;

    protected override void OnCreate()
    {
        fight.Observer = this;
        foreach (var hero in fight.PlayerTeam.Concat(fight.RivalTeam))
            Show(hero);
    }

    void Show(HeroPvpInGameControl hero) => fighters[hero] = ground.Add(new PvpFighterView(hero));

    protected override void OnFrame()
    {
        for (
            unsimulatedTime += Time.DeltaSeconds;
            unsimulatedTime >= PvpFight.StepSeconds && fight.gameStatus == GameStatus.Play;
            unsimulatedTime -= PvpFight.StepSeconds
        )
            fight.Advance();
        UpdateView();
        if (fight.gameStatus == GameStatus.Play)
            return;
        Enabled = false;
        foreach (var hero in fighters.Values)
            if (hero.Fighter.heroType == PvpHeroType.Player == (fight.gameStatus == GameStatus.Win))
                hero.Cheer();
        Ended?.Invoke();
    }

    void UpdateView()
    {
        foreach (var (hero, view) in fighters.ToArray())
        {
            view.UpdateView(
                hero.targetOpponent is { IsDead: false } target && fighters.TryGetValue(target, out var other)
                    ? other.Centre
                    : null
            );
            if (!hero.MustBeRemoved)
                continue;
            Effects.Show(Effects.Dust, view.Centre, 1.6f);
            fighters.Remove(hero);
            view.Destroy();
        }
        foreach (var (shot, node) in shots.ToArray())
        {
            UpdateView(shot);
            if (!shot.HasEnded && fight.gameStatus == GameStatus.Play)
                continue;
            if (shot is PvpRocket { HasEnded: true })
                Explode(node.WorldPosition, RocketBurstSize);
            shots.Remove(shot);
            if (shot.PiercingRadius is null)
                node.Destroy();
            else
                FadeOut(shot, node);
        }
        foreach (var (box, node) in boxes.ToArray())
        {
            if (!box.IsRemoved)
                continue;
            Effects.Show(Effects.Arrival, node.WorldPosition);
            boxes.Remove(box);
            node.Destroy();
        }
    }

    void UpdateView(PvpShot shot)
    {
        shots[shot].WorldPosition = ToWorldAtGunHeight(shot.Position + shot.Velocity * (float)unsimulatedTime);
        if (shot.Velocity != default)
            shots[shot].Rotation = GetRotation(shot.Position, shot.Velocity);
    }

    /// <summary>
    /// Lets the picture of a skill shot fly on and fade out. The beam behind it would otherwise disappear suddenly when
    /// the shot leaves the arena.
    /// </summary>
    static void FadeOut(PvpShot shot, Node view)
    {
        var end = ToWorldAtGunHeight(shot.Position + shot.Velocity * ShotFadeSeconds);
        view.MoveToWorldPosition(end, ShotFadeSeconds).Eased(Ease.Linear);
        view.FadeTo(0, ShotFadeSeconds).Eased(Ease.Linear).Then(() => view.Destroy());
    }

    /// <summary>
    /// Converts a position in arena coordinates to world coordinates at the height of a fighter's weapon.
    /// </summary>
    static Vector2 ToWorldAtGunHeight(Vector2 arenaPosition) => PvpField.ToWorld(arenaPosition) + new Vector2(0, 0.7f);

    static float GetRotation(Vector2 position, Vector2 direction) =>
        MainHeroIngameController.GetRotationAlong(PvpField.ToWorld(position + direction) - PvpField.ToWorld(position));

    void IPvpFightObserver.OnFired(HeroPvpInGameControl fighter)
    {
        if (!fighters.TryGetValue(fighter, out var view) || fighter.heroData.GetWeaponModel() is not { } weapon)
            return;
        if (!view.TryShowShot())
            return;
        var bullet = WeaponBulletData.GetForWeapon(weapon.itemID);
        SoundManager.PlaySoundAtPoint(weapon.bulletModel.audioShoot ?? "", view);
        if (fighter.targetOpponent is not { } target)
            return;
        var path = ToWorldAtGunHeight(target.Position) - view.Body.MuzzlePosition;
        var rotation = MainHeroIngameController.GetRotationAlong(path);
        Effects.Show(Effects.GetMuzzleFlash(bullet.element), view.Body.MuzzlePosition, 1, rotation);
        if (
            weapon.bulletModel.bulletType is BulletType.Hitscan or BulletType.Sniper or BulletType.Shotgun
            && Effects.Show(bullet.FlightTemplate, view.Body.MuzzlePosition, 1, rotation) is FlyingShot flight
        )
            flight.Launch(path.Length(), HitscanSpeed);
    }

    void IPvpFightObserver.OnProjectileFired(PvpShot projectile)
    {
        if (
            projectile is PvpRocket
            && shots.Any(other =>
                other.Key is PvpRocket
                && other.Key.Shooter == projectile.Shooter
                && Vector2.Distance(other.Value.WorldPosition, ToWorldAtGunHeight(projectile.Position))
                    < MinRocketDistance
            )
        )
            return;
        var shot = projectile.PiercingRadius is { } radius
            ? CreateSkillShot(projectile.Shooter, radius)
            : new Sprite(
                Art.Get("shots/" + WeaponBulletData.GetForWeapon(projectile.Shooter.WeaponId).PictureName),
                0.8f
            );
        shots[projectile] = ground.Parent!.Add(shot);
        if (projectile is PvpRocket)
            shot.Add(Effects.Smoke.Create());
        UpdateView(projectile);
    }

    static Node CreateSkillShot(HeroPvpInGameControl shooter, float radius)
    {
        var (picture, beamColor) = shooter switch
        {
            PvpHeroGrimReaper => ("plasma", SkillShots.SoulBeam),
            PvpHeroRedEyes => ("plasma", SkillShots.CrimsonBeam),
            _ => ("fire", SkillShots.FireBeam),
        };
        return SkillShots.CreateView(picture, 1.2f + radius, radius, beamColor);
    }

    void IPvpFightObserver.OnDamaged(HeroPvpInGameControl fighter, double damage, bool isCritical)
    {
        HeroHit?.Invoke(fighter);
        if (!fighters.TryGetValue(fighter, out var view) || !view.AddDamage(damage))
            return;
        SoundManager.PlaySoundAtPoint(SoundManager.BeingHit, view, 0.5f);
        Effects.Show(Effects.GetImpact(isCritical ? Element.Fire : Element.Plain), view.Centre, 0.7f);
    }

    void IPvpFightObserver.OnDefeated(HeroPvpInGameControl fighter)
    {
        if (!fighters.TryGetValue(fighter, out var view))
            return;
        view.Die();
        if (!fighter.WasKilledBySkill)
            return;
        Effects.Show(Effects.Triumph, view.Centre);
        Run(SlowDown());
    }

    IEnumerator<Wait> SlowDown()
    {
        var slow = ScaleTime(SlowMotionScale);
        yield return Wait.RealSeconds(SlowSeconds);
        slow.End();
    }

    void IPvpFightObserver.OnSkillUsed(HeroPvpInGameControl fighter)
    {
        if (fighters.TryGetValue(fighter, out var view))
            view.ShowSkill();
    }

    void IPvpFightObserver.OnExplosiveThrown(PvpExplosive explosive, Vector2 start, Vector2 target, float flightSeconds)
    {
        var (worldStart, worldEnd) =
            explosive == PvpExplosive.Bomb
                ? (PvpField.ToWorld(target) + new Vector2(0, BombDropHeight), PvpField.ToWorld(target))
                : (ToWorldAtGunHeight(start), PvpField.ToWorld(target));
        var (picture, arcHeight) = explosive switch
        {
            PvpExplosive.Bomb => ("bomb-air", 0f),
            PvpExplosive.Snowball => ("snowball", 0.5f),
            _ => ("grenade", GrenadeArcHeight),
        };
        var sprite = ground.Parent!.Add(new Sprite(Art.Get($"shots/{picture}"), 0.8f) { Position = worldStart });
        Tween
            .Custom(
                sprite,
                flightSeconds,
                u =>
                    sprite.Position =
                        Vector2.Lerp(worldStart, worldEnd, u) + new Vector2(0, arcHeight * 4 * u * (1 - u))
            )
            .Eased(explosive == PvpExplosive.Bomb ? Ease.InQuad : Ease.Linear)
            .Then(() => sprite.Destroy());
    }

    void IPvpFightObserver.OnExploded(PvpExplosive explosive, Vector2 position, float radius)
    {
        // Skip rockets here. When a visible rocket ends, UpdateView shows its explosion.
        if (explosive == PvpExplosive.Rocket)
            return;
        Explode(
            PvpField.ToWorld(position),
            Math.Clamp(radius * 0.35f, 0.7f, 1.4f),
            explosive == PvpExplosive.Grenade ? "explosion-large" : "explosion-small"
        );
        Camera.Main?.Shake(0.05f, 0.15f);
    }

    static void Explode(Vector2 position, float size, string cue = "explosion-small")
    {
        Effects.Show(Effects.Explosion, position, size);
        SoundManager.PlaySound(cue, 0.6f);
    }

    void IPvpFightObserver.OnSnowSpread(Vector2 position, float durationSeconds)
    {
        SoundManager.PlaySound("Cannon_ice");
        var snow = ground.Parent!.Add(
            new Node("Snow")
            {
                Position = PvpField.ToWorld(position),
                DrawOrder = -1,
                Children =
                [
                    new PictureEffect("effects/ice-trap", 2.6f)
                    {
                        ScaleRange = (0.2f, 1),
                        DurationSeconds = durationSeconds,
                    },
                    Effects.IceBurst.Create(),
                ],
            }
        );
        snow.Destroy(durationSeconds);
    }

    void IPvpFightObserver.OnBeamFired(HeroPvpInGameControl fighter, Vector2 beamVector, float durationSeconds)
    {
        if (!fighters.TryGetValue(fighter, out var view))
            return;
        var end = ToWorldAtGunHeight(fighter.Position + beamVector) - ToWorldAtGunHeight(fighter.Position);
        Polyline outer = new(0.7f) { Color = Palette.Blue.MultiplyAlpha(0.5f), DurationSeconds = durationSeconds };
        Polyline inner = new(0.25f) { DurationSeconds = durationSeconds };
        outer.SetPoints(default, end);
        inner.SetPoints(default, end);
        var beam = ground.Parent!.Add(
            new Node("Beam")
            {
                Position = view.Body.MuzzlePosition,
                Children = [outer, inner, new PictureEffect("effects/muzzle-electric", 1.4f) { PulsesPerSecond = 8 }],
            }
        );
        beam.Destroy(durationSeconds);
        SoundManager.PlaySound("spin-area");
    }

    void IPvpFightObserver.OnPlaneCalled(PvpHeroType callingSide)
    {
        const float StartDistance = 9;
        const float Height = 5.5f;
        const float FlightSeconds = 5;
        var startX = callingSide == PvpHeroType.Player ? -StartDistance : StartDistance;
        var plane = ground.Parent!.Add(
            new Node("AirStrike")
            {
                Position = new(startX, Height),
                Children = [new Figure("flyers/plane-bomber") { Rotation = startX < 0 ? -90 : 90 }],
            }
        );
        plane.MoveTo(new Vector2(-startX, Height), FlightSeconds).Eased(Ease.Linear).Then(() => plane.Destroy());
        SoundManager.PlaySound("bomber");
    }

    void IPvpFightObserver.OnBoxAppeared(PvpBox box)
    {
        boxes[box] = ground.Add(
            new Sprite(Art.Get("shots/clown-box"), 1.1f)
            {
                Position = PvpField.ToWorld(box.Position) + new Vector2(0, 0.4f),
            }
        );
        SoundManager.PlaySound("clown-box");
    }

    void IPvpFightObserver.OnCloneAppeared(HeroPvpInGameControl clone) => Show(clone);
}
