namespace Tolvane.QV.Pvp;

public enum PvpHeroType
{
    Player,
    Opponent,
}

public enum PvpHeroStatus
{
    Idle = 1,
    FindOpponent,
    Moving,
    Attack,
}

/// <summary>
/// A fighter of either side. He thinks for himself: goes for the nearest of the others, shoots, reloads, uses his skill.
/// Kinds of heroes derive from it and bring that skill; one of no kind only shoots.
/// </summary>
public partial class HeroPvpInGameControl
{
    /// <summary>How much room a fighter takes.</summary>
    public const float Radius = 0.6f;

    /// <summary>The part of the way to his target that he covers in a second.</summary>
    const float Stride = 0.15f;

    /// <summary>How far beyond his range a target must get before he follows it.</summary>
    const float RangeTolerance = 2;

    /// <summary>The room that his picture takes, and how fast he steps aside to have it.</summary>
    static readonly Vector2 room = new(3.8f, 3);
    const float Shift = 3;

    PvpFight? fight;
    float pvpRange;

    protected PvpFight Fight => fight!;
    public PvpHeroType heroType { get; private set; }
    protected internal PvpHeroType OpposingSide => 1 - heroType;
    public HeroData heroData { get; private set; } = new();
    public HeroValues heroDataModel { get; } = new();
    public CharacterModel CurHero => heroData.curHero!;

    /// <summary>The joker's clones fight, but nobody aims at them, and they don't keep their side in the fight.</summary>
    public virtual bool IsClone => false;

    /// <summary>He leaves the field.</summary>
    public virtual bool HasLeftField => false;

    public Vector2 Position { get; private set; }
    public HeroPvpInGameControl? targetOpponent { get; private set; }
    public PvpHeroStatus pvpStatus { get; private set; } = PvpHeroStatus.Idle;

    /// <summary>A hero on a cell of his side.</summary>
    internal static HeroPvpInGameControl Create(
        PvpFight fight,
        PvpHeroType side,
        int cell,
        Loadout loadout,
        IReadOnlyList<PVPItemDBModel> pets
    ) =>
        PvpHeroKinds
            .Create(loadout.Hero.charID)
            .Initialize(fight, side, PvpArena.GetCellPosition(side, cell), PvpTeam.CreateHeroData(loadout, pets));

    protected HeroPvpInGameControl Initialize(PvpFight fight, PvpHeroType side, Vector2 place, HeroData data)
    {
        this.fight = fight;
        heroType = side;
        Position = place;
        heroData = data;
        heroDataModel.GetHeroData(data);
        pvpRange = data.GetHeroPvPAtkRange();
        SetFullBlood();
        EquipWeapon();
        return this;
    }

    internal virtual void Advance()
    {
        if (IsDead || isUsedSkill || CurHeroStatus == MainHeroStatus.TiedUp)
            return;
        KeepApart();
        if (targetOpponent is not { IsDead: false } target)
        {
            FindOpponent();
            return;
        }
        var away = Vector2.Distance(Position, target.Position);
        if (away <= pvpRange || pvpStatus == PvpHeroStatus.Attack && away <= pvpRange + RangeTolerance)
        {
            pvpStatus = PvpHeroStatus.Attack;
            AttachPvpNormal();
            return;
        }
        pvpStatus = PvpHeroStatus.Moving;
        Position = Vector2.Lerp(Position, target.Position, Stride * PvpFight.Step * SpeedFactor);
    }

    /// <summary>Nobody stands in a friend's picture for long.</summary>
    void KeepApart()
    {
        var way = Vector2.Zero;
        foreach (var other in Fight.All)
        {
            if (other == this || other.heroType != heroType || other.IsDead)
                continue;
            var apart = (Position - other.Position) / room;
            if (apart == default)
                apart = new(Fight.RandomBetween(-0.1f, 0.1f), Fight.RandomBetween(-0.1f, 0.1f));
            if (apart.Length() is > 0 and < 1 and var near)
                way += apart / near * (1 - near);
        }
        Position = Vector2.Clamp(
            Position + way * (Shift * PvpFight.Step),
            new(-PvpArena.MaxX, PvpArena.Bottom),
            new(PvpArena.MaxX, PvpArena.MaxY)
        );
    }

    /// <summary>The nearest of those who still stand.</summary>
    void FindOpponent()
    {
        pvpStatus = PvpHeroStatus.FindOpponent;
        targetOpponent = null;
        var nearest = float.PositiveInfinity;
        foreach (var one in Fight.GetTeam(OpposingSide))
        {
            if (one.IsDead || Vector2.Distance(Position, one.Position) is var away && away >= nearest)
                continue;
            targetOpponent = one;
            nearest = away;
        }
        if (targetOpponent is not null)
            OnNewTarget(targetOpponent);
    }

    /// <summary>He goes for this one from now on.</summary>
    protected virtual void OnNewTarget(HeroPvpInGameControl target) { }

    /// <summary>Somebody has fallen, on either side.</summary>
    internal virtual void OneOpponentDie(HeroPvpInGameControl who) { }
}
