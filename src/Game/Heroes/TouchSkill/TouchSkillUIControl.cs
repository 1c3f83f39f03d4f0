namespace Tolvane.QV.Heroes;

/// <summary>A tap on the field shoots at the enemy next to it. Its strength follows that of the heroes.</summary>
public sealed partial class TouchSkillUIControl : Component
{
    const float Sight = 50;
    const float ShotSpeed = 1;
    const float LeastDamage = 50;
    const float CoinsPerLevel = 20;

    /// <summary>Seconds between two taps that count.</summary>
    const double QuickestTap = 0.02;

    /// <summary>Seconds that its shot may take.</summary>
    const double Flight = 0.8;

    static readonly Template plain = WeaponBulletData.Bullet("bullet", Effects.Impact(Element.Plain));

    /// <summary>Shots of the auto-tappers: stronger, slowing, with a coin.</summary>
    static readonly Template[] automatic =
    [
        plain,
        WeaponBulletData.Bullet("fire", Effects.Impact(Element.Fire)),
        WeaponBulletData.Bullet("ice", Effects.Impact(Element.Ice)),
        WeaponBulletData.Bullet("plasma", Effects.Impact(Element.Electric)),
    ];

    public static TouchSkillUIControl? instance
    {
        get => field.Alive();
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
        if (!Aim(position) || Time.Real - _lastimeShot < QuickestTap)
            return;
        _lastimeShot = Time.Real;
        Shoot(plain, position, HitRecord());
    }

    /// <summary>A shot of the player's finger is on its way there.</summary>
    internal bool ShootsAt(Enemy enemy) => targetEnemy == enemy && Time.Real - _lastimeShot < Flight;

    /// <summary>A tap of an auto-tapper of some kind.</summary>
    public void OnAutoClickScene(Vector2 position, int autoID)
    {
        if (!Aim(position))
            return;
        var hit = new Hit();
        hit.CopyFromOther(HitRecord());
        if (autoID == 1)
            hit.damage *= 1.5;
        if (autoID == 2)
        {
            hit.slow = 30;
            hit.percentEffect = 100;
            hit.timeSlow = 1;
        }
        if (autoID == 3)
            WaveManager.Current?.ShakeLoose(position, CoinsPerLevel * skill.level * BattleMode.Current.TapWorth);
        Shoot(automatic.ElementAtOrDefault(autoID) ?? plain, position, hit);
    }

    /// <summary>Shows the tap and finds its target, which it keeps as long as it lives.</summary>
    bool Aim(Vector2 position)
    {
        if (GamePlayController.instance is { gameStatus: not GameStatus.Play })
            return false;
        SoundManager.PlayButtonClick();
        Effects.Show(Effects.TapRing, position);
        if (!targetEnemy.IsLive())
            targetEnemy = ListEnemyOnRange.instance?.Nearest(position, Sight);
        return targetEnemy.IsLive();
    }

    void Shoot(Template template, Vector2 from, Hit hit)
    {
        var shot = Pools.Get("Bullet").Take(template, from).Need<BulletPlayerNormal>();
        shot.SetDirectionWithSpeed(targetEnemy!.Middle() - from, ShotSpeed);
        shot.SetHeroDataModel(hit);
    }

    Hit HitRecord()
    {
        _heroDataModel.GetTouchSkillData(skill);
        _heroDataModel.damage = Math.Max(LeastDamage, Damage);
        return _heroDataModel;
    }

    /// <summary>A share of what all heroes do in a second.</summary>
    double Damage => (CastleIngameController.GetInstance()?.heroDPS ?? 0) * skill.GetDamage() / 100;
}
