namespace Tolvane.QV.Heroes;

/// <summary>
/// The touch skill. A tap on the field fires a shot at the nearest enemy. The damage depends on that of the heroes.
/// </summary>
public sealed partial class TouchSkillUIControl : Component
{
    const float SearchRange = 50;
    const float ShotSpeed = 1;
    const float MinDamage = 50;
    const float CoinsPerLevel = 20;

    /// <summary>
    /// The soft click of the auto-tapper, which taps five times per second. It is a cue of its own, because each cue
    /// skips sounds in quick succession, and the player's taps must always be heard.
    /// </summary>
    const string AutoTapCue = "auto-tap";

    /// <summary>The minimum time between two taps in seconds. Faster taps are ignored.</summary>
    const double MinTapInterval = 0.02;

    /// <summary>The assumed flight time of a shot in seconds.</summary>
    const double FlightSeconds = 0.8;

    static readonly Template plainShot = WeaponBulletData.CreateBullet("bullet", Effects.GetImpact(Element.Plain));

    /// <summary>The shots of the auto-tappers, by their kind.</summary>
    static readonly Template[] autoTapperShots =
    [
        plainShot,
        WeaponBulletData.CreateBullet("fire", Effects.GetImpact(Element.Fire)),
        WeaponBulletData.CreateBullet("ice", Effects.GetImpact(Element.Ice)),
        WeaponBulletData.CreateBullet("plasma", Effects.GetImpact(Element.Electric)),
    ];

    /// <summary>The touch skill of the current battle, or null.</summary>
    public static TouchSkillUIControl? instance
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>Whether the player's taps fire shots.</summary>
    public bool isUnlock = true;
    readonly TouchSkillModel skill = DesignAsset.Get<TouchSkillAssetData>().touchSkillModel.Copy();
    readonly Hit _heroDataModel = new();
    Enemy? targetEnemy;
    double _lastimeShot = double.NegativeInfinity;

    protected override void OnCreate() => skill.level = TouchSkillDBAccess.GetData();

    protected override void OnEnable() => instance = this;

    /// <summary>Fires a shot. Called when the player taps the field.</summary>
    public void OnClickScene(Vector2 position)
    {
        if (!TrySelectTarget(position, SoundManager.ButtonClick))
            return;
        // The taps during a slow frame all arrive after it. Spread them over its duration, so that none gets lost.
        var tapTime = Math.Max(_lastimeShot + MinTapInterval, Time.RealSeconds - Time.RealDeltaSeconds);
        if (tapTime > Time.RealSeconds)
            return;
        _lastimeShot = tapTime;
        Shoot(plainShot, position, GetHit());
    }

    /// <summary>
    /// Returns whether the player has just fired at <paramref name="enemy"/> with a tap. The shot is probably still in
    /// flight.
    /// </summary>
    internal bool HasJustFiredAt(Enemy enemy) =>
        targetEnemy == enemy && Time.RealSeconds - _lastimeShot < FlightSeconds;

    /// <summary>Fires the shot of an auto-tapper.</summary>
    /// <param name="autoID">
    /// The kind of auto-tapper. Kind 1 causes more damage, kind 2 slows enemies, and kind 3 adds coins.
    /// </param>
    public void OnAutoClickScene(Vector2 position, int autoID)
    {
        if (!TrySelectTarget(position, AutoTapCue))
            return;
        var hit = new Hit();
        hit.CopyFromOther(GetHit());
        if (autoID == 1)
            hit.damage *= 1.5;
        if (autoID == 2)
        {
            hit.slow = 30;
            hit.percentEffect = 100;
            hit.timeSlow = 1;
        }
        if (autoID == 3)
            WaveManager.Current?.DropTapCoin(
                position,
                CoinsPerLevel * skill.level * BattleMode.Current.TapRewardFactor
            );
        Shoot(autoTapperShots.ElementAtOrDefault(autoID) ?? plainShot, position, hit);
    }

    /// <summary>
    /// Selects the enemy nearest to <paramref name="tapPosition"/> as the target, or keeps the previous target if it is
    /// still alive. Also shows the effect of the tap and plays <paramref name="clickCue"/>. Returns false if no enemy is
    /// close enough or the battle is not running.
    /// </summary>
    bool TrySelectTarget(Vector2 tapPosition, string clickCue)
    {
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return false;
        SoundManager.PlaySound(clickCue);
        Effects.Show(Effects.TapRing, tapPosition);
        if (!targetEnemy.IsValidTarget())
            targetEnemy = ListEnemyOnRange.instance?.FindNearest(tapPosition, SearchRange);
        return targetEnemy.IsValidTarget();
    }

    void Shoot(Template template, Vector2 from, Hit hit)
    {
        var shot = Pools.Get("Bullet").Rent(template, from).GetRequired<BulletPlayerNormal>();
        shot.SetDirectionWithSpeed(targetEnemy!.GetCentre() - from, ShotSpeed);
        shot.SetHeroDataModel(hit);
    }

    Hit GetHit()
    {
        _heroDataModel.GetTouchSkillData(skill);
        _heroDataModel.damage = Math.Max(MinDamage, DamagePerTap);
        return _heroDataModel;
    }

    /// <summary>
    /// The damage of one tap on the battlefield. It is a percentage of the total damage per second of all heroes.
    /// </summary>
    double DamagePerTap => (CastleIngameController.GetInstance()?.heroDPS ?? 0) * skill.GetDamage() / 100;
}
