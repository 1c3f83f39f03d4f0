namespace Tolvane.QV.Heroes;

/// <summary>
/// An ally in battle. Enemies cannot damage it. Derived classes implement the attack and the skill of each ally.
/// </summary>
public abstract partial class SupportHeroInGameController : Fighter
{
    /// <summary>The moments at which an attack fires and ends, as fractions of its duration.</summary>
    const float ShotMoment = 1 / 1.5f,
        IdleMoment = 1 / 1.1f;
    const float ShotVolume = 0.2f;
    const float StarSpacing = 0.5f;
    const float StarSize = 0.42f;
    const string AttackClip = "attack";
    const string IdleClip = "idle";

    readonly Node starParent = new("Stars") { Position = new(0, -0.3f) };
    double lastShootTime = double.NegativeInfinity;
    double idleStartTime = double.PositiveInfinity;

    /// <summary>The template of the ally's shots, or null if its attack is not a flying shot.</summary>
    public Template? bulletPrefab { get; init; }

    /// <summary>The name of the sound of an attack.</summary>
    public string soundShoot { get; init; } = "throw";

    /// <summary>The ally's skill.</summary>
    protected SkillModel Skill => CurHero!.skillList[0];

    /// <summary>Prepares the ally for battle.</summary>
    /// <param name="showSkill">Whether the ally can use its skill. False for an ally that is only on display.</param>
    public virtual void SetAlliesHero(Loadout loadout, bool showSkill)
    {
        SetLoadout(loadout);
        ShowStars(loadout.Hero.evolutionLevel);
        if (showSkill && loadout.Hero.skillList.Count > 0)
            StartCooldown();
    }

    /// <summary>
    /// Shows <paramref name="starCount"/> stars in a row below the ally, or no stars if the count is 1. Replaces the
    /// previous stars.
    /// </summary>
    void ShowStars(int starCount)
    {
        if (starParent.Parent is null)
            Node.Add(starParent);
        starParent.DestroyChildrenNow();
        for (var i = 0; starCount > 1 && i < starCount; i++)
            starParent.Add(
                new Sprite(Art.Get(Icons.Star.PictureKey), StarSize)
                {
                    Position = new(StarSpacing * (i - (starCount - 1) / 2f), 0),
                }
            );
    }

    public override void Fight(ITarget enemy) => AttachNormal(enemy);

    /// <summary>Attacks an enemy, unless the ally is stunned, casting or still busy with its previous attack.</summary>
    public virtual void AttachNormal(ITarget enemy)
    {
        if (CurHeroStatus == MainHeroStatus.TiedUp)
            return;
        targetEnemy = enemy;
        if (Time.GameSeconds - lastShootTime < shootInterval || IsCasting || Figure is not { } body)
            return;
        // Count the interval from the planned time of the attack, not from this frame. Otherwise a low frame rate would
        // reduce the fire rate.
        lastShootTime = Math.Max(lastShootTime + shootInterval, Time.GameSeconds - Time.DeltaSeconds);
        var aim = enemy.GetCentre();
        body.AimAt(aim);
        var length = body.GetClipSeconds(AttackClip);
        var fitsInterval = shootInterval > length;
        body.PlaybackSpeed = fitsInterval ? 1 : length / (shootInterval * IdleMoment);
        body.Replay(AttackClip, false);
        if (!fitsInterval)
            length = shootInterval;
        idleStartTime = Time.GameSeconds + length * IdleMoment;
        Delay(
            length * ShotMoment,
            () =>
            {
                Shoot(enemy, enemy.IsValidTarget() ? enemy.GetCentre() : aim);
                SoundManager.PlaySoundAtPoint(soundShoot, Node, ShotVolume);
            }
        );
    }

    /// <summary>
    /// Fires the ally's shot at <paramref name="targetPosition"/>, where <paramref name="enemy"/> is or was before it
    /// died. Called when the attack animation reaches the moment of the shot.
    /// </summary>
    protected virtual void Shoot(ITarget enemy, Vector2 targetPosition) =>
        Fire(targetPosition - bulletStartPos, heroDataModel);

    /// <summary>
    /// Fires one of the ally's shots and returns its node. The speed depends on the ally's weapon, if it has one.
    /// </summary>
    protected Node Fire(Vector2 direction, Hit hit)
    {
        var shot = Pools.Get("Bullet").Rent(bulletPrefab!, bulletStartPos);
        var flight = shot.GetRequired<BulletPlayerNormal>();
        flight.SetDirectionWithSpeed(
            direction,
            heroData.GetBulletSpeed() is > 0 and var speed ? speed : CurHero!.NormalBulletSpeed
        );
        flight.SetHeroDataModel(hit);
        return shot;
    }

    /// <summary>Adds a buff that a hero or another ally has cast.</summary>
    public void BulfFromMainHeroSkill(SkillModel skill) => AddBuff(skill);

    /// <summary>
    /// Stops the ally's attacks and plays its victory animation, or its idle animation after a defeat.
    /// </summary>
    public void EndFight(bool isVictory)
    {
        Enabled = false;
        if (Figure is { } body)
            body.Play(isVictory && body.HasClip("victory") ? "victory" : IdleClip, true, 1);
    }

    protected override void OnFrame()
    {
        if (Time.GameSeconds < idleStartTime)
            return;
        idleStartTime = double.PositiveInfinity;
        Figure?.Play(IdleClip, true, 1);
    }
}
