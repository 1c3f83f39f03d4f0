namespace Tolvane.QV.Heroes;

/// <summary>A tap on the field shoots at the enemy next to it. Its strength follows that of the heroes.</summary>
public sealed partial class TouchSkillUIControl : Component
{
    const float SearchRange = 50;
    const float ShotSpeed = 1;
    const float MinDamage = 50;
    const float CoinsPerLevel = 20;

    /// <summary>Seconds between two taps that count.</summary>
    const double MinTapInterval = 0.02;

    /// <summary>Seconds that its shot may take.</summary>
    const double Flight = 0.8;

    static readonly Template plain = WeaponBulletData.CreateBullet("bullet", Effects.GetImpact(Element.Plain));

    /// <summary>Shots of the auto-tappers: stronger, slowing, with a coin.</summary>
    static readonly Template[] automatic =
    [
        plain,
        WeaponBulletData.CreateBullet("fire", Effects.GetImpact(Element.Fire)),
        WeaponBulletData.CreateBullet("ice", Effects.GetImpact(Element.Ice)),
        WeaponBulletData.CreateBullet("plasma", Effects.GetImpact(Element.Electric)),
    ];

    public static TouchSkillUIControl? instance
    {
        get => field.IfAlive();
        private set;
    }

    public bool isUnlock = true;
    readonly TouchSkillModel skill = DesignAsset.Get<TouchSkillAssetData>().touchSkillModel.Copy();
    readonly Hit _heroDataModel = new();
    Enemy? targetEnemy;
    double _lastimeShot = double.NegativeInfinity;

    protected override void OnCreate() => skill.level = TouchSkillDBAccess.GetData();

    protected override void OnEnable() => instance = this;

    public void OnClickScene(Vector2 position)
    {
        if (!TryAim(position) || Time.RealNow - _lastimeShot < MinTapInterval)
            return;
        _lastimeShot = Time.RealNow;
        Shoot(plain, position, GetHit());
    }

    /// <summary>A shot of the player's finger is on its way there.</summary>
    internal bool IsShootingAt(Enemy enemy) => targetEnemy == enemy && Time.RealNow - _lastimeShot < Flight;

    /// <summary>A tap of an auto-tapper of some kind.</summary>
    public void OnAutoClickScene(Vector2 position, int autoID)
    {
        if (!TryAim(position))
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
            WaveManager.Current?.DropTapCoins(
                position,
                CoinsPerLevel * skill.level * BattleMode.Current.TapRewardFactor
            );
        Shoot(automatic.ElementAtOrDefault(autoID) ?? plain, position, hit);
    }

    /// <summary>Shows the tap and finds its target, which it keeps as long as it lives.</summary>
    bool TryAim(Vector2 position)
    {
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return false;
        SoundManager.PlayButtonClick();
        Effects.Show(Effects.TapRing, position);
        if (!targetEnemy.IsLive())
            targetEnemy = ListEnemyOnRange.instance?.FindNearest(position, SearchRange);
        return targetEnemy.IsLive();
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
        _heroDataModel.damage = Math.Max(MinDamage, Damage);
        return _heroDataModel;
    }

    /// <summary>A share of what all heroes do in a second.</summary>
    double Damage => (CastleIngameController.GetInstance()?.heroDPS ?? 0) * skill.GetDamage() / 100;
}
