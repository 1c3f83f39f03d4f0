namespace Tolvane.QV.Heroes;

public enum MainHeroStatus { Idle = 1, Normal, Bulf, TiedUp, Stun, Die, Protected }

/// <summary>A main hero fighting on the castle. Kinds of heroes derive from it and bring their skills.</summary>
public abstract partial class MainHeroIngameController : Component
{
    /// <summary>Seconds without a shot after which the gun goes back to rest.</summary>
    const float RestAfter = 2;
    const float RestingAim = 70, LowestAim = -2;

    public CharacterModel? CurHero => heroData.curHero;
    public HeroData heroData { get; } = new();
    /// <summary>What the hero can do now, buffs included.</summary>
    public HeroDataModel heroDataModel { get; } = new();
    public ITarget? targetEnemy { get; set; }

    protected Figure? Body { get; private set; }
    protected static BattleMode Mode => BattleMode.Current;
    protected static CastleIngameController? Castle => CastleIngameController.GetInstance();
    public Vector2 bulletStartPos => Body?.Muzzle ?? Node.WorldPosition;

    protected override void OnCreate() => FindParts();

    /// <summary>Makes the hero ready for battle.</summary>
    public virtual void SetMainHero(Loadout loadout)
    {
        FindParts();
        heroData.Take(loadout);
        heroDataModel.GetHeroData(heroData);
        FollowRate();
        TakeWeapon();
        SetFullBlood();
        heath?.Active = Mode.HeroesFall;
    }

    /// <summary>After an upgrade in battle. Buffs that still run are kept.</summary>
    public void RealoadData()
    {
        heroDataModel.GetHeroData(heroData);
        heroDataModel.GetDataFromListSkill(heroDataModel.listBuffSkill);
        FollowRate();
    }

    /// <summary>Damage a second, as lists and the touch skill count it.</summary>
    public virtual double GetDPSHero()
    {
        return Math.Round(heroData.GetHeroDamage() * heroData.GetHeroAtkRate(), MidpointRounding.ToEven);
    }

    /// <summary>The same for kinds whose passive counts, with critical hits.</summary>
    /// <param name="more">What comes with each shot, in shots.</param>
    protected double CountDPS(double more)
    {
        var data = heroDataModel;
        return Math.Round((data.damage * (1 + more) + data.damage * data.CritRate / 100 * data.crit / 100) * data.atkRate, MidpointRounding.ToEven);
    }
    /// <summary>A passive that adds some shots every few turns.</summary>
    protected double PassiveShots(double shots) => CurHero!.Passive.ValueToActive is >= 1 and var every ? shots / every : 0;

    protected override void OnFrame()
    {
        if (Time.Now >= idleAt) GoIdle();
        AdvanceHits();
        if (isUsedSkill) return;
        idleTime += Time.Delta;
        if (idleTime > RestAfter) Rest();
        ShootByHand();
    }

    void FindParts()
    {
        if (Body is not null) return;
        Body = Node.Find<Figure>();
        // The hand lets the shot go when the clip says so, at whatever speed it plays.
        Body?.Event += name => { if (name == "shot") SpinAttackEndEvent(); };
        FindMarks();
    }

    /// <summary>The fire rate has changed, or may have.</summary>
    void FollowRate()
    {
        shootInterval = 1 / heroDataModel.atkRate;
        GetDPSHero();
    }
    void Rest()
    {
        idleTime = 0;
        if (Body is not { } body || body.Aim == RestingAim) return;
        var from = body.Aim;
        Tween.Custom(body, 0.1f, u => body.Aim = from + (RestingAim - from) * u);
    }
}
