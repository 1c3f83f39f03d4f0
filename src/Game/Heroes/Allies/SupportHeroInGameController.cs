namespace Tolvane.QV.Heroes;

/// <summary>An ally fighting beside the heroes. He carries no gun and can't be hurt; kinds of allies derive from this and bring their shots and skills.</summary>
public abstract partial class SupportHeroInGameController : Fighter
{
    /// <summary>Parts of an attack's time: when the shot leaves, and when the ally rests again.</summary>
    const float ShotAt = 1 / 1.5f,
        RestAt = 1 / 1.1f;
    const float ShotVolume = 0.2f;
    const float StarStep = 0.5f;
    const float StarSize = 0.42f;
    const string AttackClip = "attack";
    const string IdleClip = "idle";

    readonly Node starParent = new("Stars") { Position = new(0, -0.3f) };
    double lastShootTime = double.NegativeInfinity;
    double idleStart = double.PositiveInfinity;

    /// <summary>What flies at each attack.</summary>
    public Template? bulletPrefab { get; init; }
    public string soundShoot { get; init; } = "throw";

    /// <summary>What shows in the round sign of the skill.</summary>
    protected SkillModel Skill => CurHero!.skillList[0];

    /// <param name="showSkill">Off for who only stands there.</param>
    public virtual void SetAlliesHero(Loadout loadout, bool showSkill)
    {
        SetLoadout(loadout);
        ShowStars(loadout.Hero.evolutionLevel);
        if (showSkill && loadout.Hero.skillList.Count > 0)
            BeginCharging();
    }

    /// <summary>A row at his feet, from the second star on.</summary>
    void ShowStars(int count)
    {
        if (starParent.Parent is null)
            Node.Add(starParent);
        starParent.DestroyChildrenNow();
        for (var i = 0; count > 1 && i < count; i++)
            starParent.Add(
                new Sprite(Art.Get(Icons.Star.Picture), StarSize)
                {
                    Position = new(StarStep * (i - (count - 1) / 2f), 0),
                }
            );
    }

    public override void Fight(ITarget enemy) => AttachNormal(enemy);

    /// <summary>An attack, as soon as the last one is over.</summary>
    public virtual void AttachNormal(ITarget enemy)
    {
        if (CurHeroStatus == MainHeroStatus.TiedUp)
            return;
        targetEnemy = enemy;
        if (Time.Now - lastShootTime < shootInterval || IsCasting || Body is not { } body)
            return;
        // What the frame came too late counts for the next attack, or slow computers would fight worse.
        lastShootTime = Math.Max(lastShootTime + shootInterval, Time.Now - Time.Delta);
        var aim = enemy.GetCentre();
        body.AimAt(aim);
        var length = body.GetClipSeconds(AttackClip);
        var fits = shootInterval > length;
        body.Speed = fits ? 1 : length / (shootInterval * RestAt);
        body.Replay(AttackClip, false);
        if (!fits)
            length = shootInterval;
        idleStart = Time.Now + length * RestAt;
        Delay(
            length * ShotAt,
            () =>
            {
                Shoot(enemy, enemy.IsLive() ? enemy.GetCentre() : aim);
                SoundManager.PlaySoundAtPoint(soundShoot, Node, ShotVolume);
            }
        );
    }

    protected virtual void Shoot(ITarget enemy, Vector2 at) => Fire(at - bulletStartPos, heroDataModel);

    /// <summary>Lets one of the ally's shots fly, as fast as his weapon makes it, or by itself when he has none.</summary>
    protected Node Fire(Vector2 way, Hit hit)
    {
        var shot = Pools.Get("Bullet").Rent(bulletPrefab!, bulletStartPos);
        var flight = shot.GetRequired<BulletPlayerNormal>();
        flight.SetDirectionWithSpeed(
            way,
            heroData.GetBulletSpeed() is > 0 and var speed ? speed : CurHero!.NormalBulletSpeed
        );
        flight.SetHeroDataModel(hit);
        return shot;
    }

    /// <summary>Takes a buff that a hero or another ally has cast.</summary>
    public void BulfFromMainHeroSkill(SkillModel skill) => AddBuff(skill);

    /// <summary>The battle is decided.</summary>
    public void EndFight(bool won)
    {
        Enabled = false;
        if (Body is { } body)
            body.Play(won && body.HasClip("victory") ? "victory" : IdleClip, true, 1);
    }

    protected override void OnFrame()
    {
        if (Time.Now < idleStart)
            return;
        idleStart = double.PositiveInfinity;
        Body?.Play(IdleClip, true, 1);
    }
}
