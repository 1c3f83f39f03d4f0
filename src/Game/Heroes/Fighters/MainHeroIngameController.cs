namespace Tolvane.QV.Heroes;

/// <summary>A main hero fighting on the castle. Kinds of heroes derive from it and bring their skills.</summary>
public abstract partial class MainHeroIngameController : Fighter
{
    /// <summary>Seconds without a shot after which the gun goes back to rest.</summary>
    const float RestAfter = 2;
    const float RestingAim = 70;
    const float MinAimY = -2;

    protected static BattleMode Mode => BattleMode.Current;

    /// <summary>Makes the hero ready for battle.</summary>
    public virtual void SetMainHero(Loadout loadout)
    {
        SetLoadout(loadout);
        EquipWeapon();
        SetFullBlood();
        healthBar?.Active = Mode.HeroesHaveHealth;
    }

    /// <summary>After an upgrade in battle. Buffs that still run are kept.</summary>
    public void RealoadData()
    {
        heroDataModel.GetHeroData(heroData);
        heroDataModel.GetDataFromListSkill(heroDataModel.listBuffSkill);
        UpdateMaxHealth();
        UpdateShootInterval();
    }

    /// <summary>Damage a second, as the developer's line counts it.</summary>
    public virtual double GetDPSHero()
    {
        return Math.Round(heroData.GetHeroDPS(), MidpointRounding.ToEven);
    }

    /// <summary>The same for kinds whose passive counts, with critical hits.</summary>
    /// <param name="more">What comes with each shot, in shots.</param>
    protected double CalculateDPS(double more)
    {
        var data = heroDataModel;
        return Math.Round(
            (data.damage * (1 + more) + data.damage * data.CritRate / 100 * data.crit / 100) * data.atkRate,
            MidpointRounding.ToEven
        );
    }

    /// <summary>A passive that adds some shots every few turns.</summary>
    protected double GetPassiveShots(double shots) =>
        CurHero!.Passive.ValueToActive is >= 1 and var every ? shots / every : 0;

    protected override void OnFrame()
    {
        if (Time.Now >= idleStart)
            GoIdle();
        ApplyPendingHits();
        if (isUsedSkill)
            return;
        idleTime += Time.Delta;
        if (idleTime > RestAfter)
            LowerGun();
        ShootAtFinger();
    }

    protected override void PrepareFigure(Figure body)
    {
        // The hand lets the shot go when the clip says so, at whatever speed it plays.
        body.Event += name =>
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
        idleTime = 0;
        if (Body is not { } body || body.AimDegrees == RestingAim)
            return;
        var from = body.AimDegrees;
        Tween.Custom(body, 0.1f, u => body.AimDegrees = from + (RestingAim - from) * u);
    }
}
