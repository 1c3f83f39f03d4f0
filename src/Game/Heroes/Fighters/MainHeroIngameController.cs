namespace Tolvane.QV.Heroes;

/// <summary>A main hero fighting on the castle. Kinds of heroes derive from it and bring their skills.</summary>
public abstract partial class MainHeroIngameController : Fighter
{
    /// <summary>Seconds without a shot after which the gun goes back to rest.</summary>
    const float RestAfter = 2;
    const float RestingAim = 70;
    const float LowestAim = -2;

    protected static BattleMode Mode => BattleMode.Current;

    /// <summary>Makes the hero ready for battle.</summary>
    public virtual void SetMainHero(Loadout loadout)
    {
        Take(loadout);
        TakeWeapon();
        SetFullBlood();
        heath?.Active = Mode.HeroesFall;
    }

    /// <summary>After an upgrade in battle. Buffs that still run are kept.</summary>
    public void RealoadData()
    {
        heroDataModel.GetHeroData(heroData);
        heroDataModel.GetDataFromListSkill(heroDataModel.listBuffSkill);
        GrowBlood();
        FollowRate();
    }

    /// <summary>Damage a second, as the developer's line counts it.</summary>
    public virtual double GetDPSHero()
    {
        return Math.Round(heroData.GetHeroDPS(), MidpointRounding.ToEven);
    }

    /// <summary>The same for kinds whose passive counts, with critical hits.</summary>
    /// <param name="more">What comes with each shot, in shots.</param>
    protected double CountDPS(double more)
    {
        var data = heroDataModel;
        return Math.Round(
            (data.damage * (1 + more) + data.damage * data.CritRate / 100 * data.crit / 100) * data.atkRate,
            MidpointRounding.ToEven
        );
    }

    /// <summary>A passive that adds some shots every few turns.</summary>
    protected double PassiveShots(double shots) =>
        CurHero!.Passive.ValueToActive is >= 1 and var every ? shots / every : 0;

    protected override void OnFrame()
    {
        if (Time.Now >= idleAt)
            GoIdle();
        AdvanceHits();
        if (isUsedSkill)
            return;
        idleTime += Time.Delta;
        if (idleTime > RestAfter)
            Rest();
        ShootByHand();
    }

    protected override void Dress(Figure body)
    {
        // The hand lets the shot go when the clip says so, at whatever speed it plays.
        body.Event += name =>
        {
            if (name == "shot")
                LetGo();
        };
        heath = Node.Find<FieldGauge>();
        dieObj = Node.Find("Die");
        protectObj = Node.Find("Protect");
    }

    void Rest()
    {
        idleTime = 0;
        if (Body is not { } body || body.Aim == RestingAim)
            return;
        var from = body.Aim;
        Tween.Custom(body, 0.1f, u => body.Aim = from + (RestingAim - from) * u);
    }
}
