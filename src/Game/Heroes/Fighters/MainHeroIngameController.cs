namespace Tolvane.QV.Heroes;

/// <summary>A main hero in battle. Derived classes implement the skills of each hero.</summary>
public abstract partial class MainHeroIngameController : Fighter
{
    /// <summary>The time in seconds without a shot after which the hero lowers the weapon.</summary>
    const float SecondsBeforeLowering = 2;
    const float LoweredGunDegrees = 70;
    const float MinAimY = -2;

    protected static BattleMode Mode => BattleMode.Current;

    /// <summary>Assigns the hero and its equipment, with full health.</summary>
    public virtual void SetMainHero(Loadout loadout)
    {
        SetLoadout(loadout);
        EquipWeapon();
        RestoreFullHealth();
        healthBar?.Active = Mode.HeroesHaveHealth;
    }

    /// <summary>Recalculates the hero's values after an upgrade. Active buffs remain.</summary>
    public void RealoadData()
    {
        heroDataModel.GetHeroData(heroData);
        heroDataModel.GetDataFromListSkill(heroDataModel.listBuffSkill);
        UpdateMaxHealth();
        UpdateShootInterval();
    }

    /// <summary>Returns the expected damage per second, which the developer tools show.</summary>
    public virtual double GetDPSHero()
    {
        return Math.Round(heroData.GetHeroDPS(), MidpointRounding.ToEven);
    }

    /// <summary>
    /// Returns the expected damage per second of a hero with a passive skill, including critical hits.
    /// </summary>
    /// <param name="extraShots">The average number of extra shots per attack.</param>
    protected double CalculateDPS(double extraShots)
    {
        var data = heroDataModel;
        return Math.Round(
            (data.damage * (1 + extraShots) + data.damage * data.CritRate / 100 * data.crit / 100) * data.atkRate,
            MidpointRounding.ToEven
        );
    }

    /// <summary>
    /// Returns the average number of extra shots per attack, for a passive skill that fires them every few attacks.
    /// </summary>
    /// <param name="shots">The number of extra shots each time.</param>
    protected double GetPassiveShots(double shots) =>
        CurHero!.Passive.ValueToActive is >= 1 and var interval ? shots / interval : 0;

    protected override void OnFrame()
    {
        if (Time.GameSeconds >= idleStartTime)
            ReturnToIdle();
        ApplyPendingHits();
        if (isUsedSkill)
            return;
        secondsSinceShot += Time.DeltaSeconds;
        if (secondsSinceShot > SecondsBeforeLowering)
            LowerGun();
        ShootAtFinger();
    }

    protected override void PrepareFigure(Figure body)
    {
        // The animation determines the moment of the shot, at any playback speed.
        body.EventReached += name =>
        {
            if (name == "shot")
                ReleaseShot();
        };
        healthBar = Node.Find<FieldGauge>();
        dieObj = Node.Find("Die");
        protectObj = Node.Find("Protect");
    }

    void LowerGun()
    {
        secondsSinceShot = 0;
        if (Body is not { } body || body.AimDegrees == LoweredGunDegrees)
            return;
        var from = body.AimDegrees;
        Tween.Custom(body, 0.1f, u => body.AimDegrees = from + (LoweredGunDegrees - from) * u);
    }
}
