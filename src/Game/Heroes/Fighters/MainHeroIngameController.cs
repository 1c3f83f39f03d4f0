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
    /// Returns the expected damage per second of this hero, including critical hits.
    /// <paramref name="extraShotsPerAttack"/> is the average number of shots that its passive skill adds to each
    /// attack.
    /// </summary>
    protected double CalculateDPS(double extraShotsPerAttack)
    {
        var data = heroDataModel;
        return Math.Round(
            (data.damage * (1 + extraShotsPerAttack) + data.damage * data.CritRate / 100 * data.crit / 100)
                * data.atkRate,
            MidpointRounding.ToEven
        );
    }

    /// <summary>
    /// Returns the average number of extra shots per attack from the hero's passive skill. The skill is activated every
    /// few attacks and then fires <paramref name="shotsPerActivation"/> shots. Returns 0 if it is not activated by
    /// attacks.
    /// </summary>
    protected double GetExtraShotsPerAttack(double shotsPerActivation) =>
        CurHero!.Passive.ValueToActive is >= 1 and var interval ? shotsPerActivation / interval : 0;

    protected override void OnFrame()
    {
        if (Time.GameSeconds >= idleStartTime)
            ReturnToIdle();
        ApplyPendingHits();
        if (isUsedSkill)
        {
            // Some skills last longer than their animation.
            if (Figure is { IsClipFinished: true })
                Figure.Play("idle", loop: true, speed: 1);
            return;
        }
        secondsSinceShot += Time.DeltaSeconds;
        if (secondsSinceShot > SecondsBeforeLowering)
            LowerGun();
        ShootWherePlayerAims();
    }

    protected override void OnFigureAvailable(Figure figure)
    {
        // The animation determines the moment of the shot, at any playback speed.
        figure.EventReached += name =>
        {
            if (name == "shot")
                FireWeapon();
        };
        healthBar = Node.Find<FieldGauge>();
        dieObj = Node.Find("Die");
        protectObj = Node.Find("Protect");
    }

    void LowerGun()
    {
        secondsSinceShot = 0;
        if (Figure is not { } body || body.AimDegrees == LoweredGunDegrees)
            return;
        var from = body.AimDegrees;
        Tween.Custom(body, 0.1f, u => body.AimDegrees = from + (LoweredGunDegrees - from) * u);
    }
}
