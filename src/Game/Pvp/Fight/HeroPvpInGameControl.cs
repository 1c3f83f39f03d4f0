namespace Tolvane.QV.Pvp;

/// <summary>The sides in an arena match.</summary>
public enum PvpHeroType
{
    Player,
    Opponent,
}

/// <summary>The activities of a fighter in the arena.</summary>
public enum PvpHeroStatus
{
    Idle = 1,
    FindOpponent,
    Moving,
    Attack,
}

/// <summary>
/// A fighter on either side of an arena match. Fighters act automatically: they approach the nearest enemy, shoot,
/// reload and use their skill. Heroes with a skill have their own subclass, and all others use this class.
/// </summary>
public partial class HeroPvpInGameControl
{
    /// <summary>The radius in arena units within which shots and explosions hit a fighter.</summary>
    public const float Radius = 0.6f;

    /// <summary>The fraction of the distance to the target that a fighter covers per second.</summary>
    const float ApproachRate = 0.15f;

    /// <summary>
    /// The distance in arena units that a target may move beyond the fighter's range before the fighter follows.
    /// </summary>
    const float RangeTolerance = 2;

    /// <summary>
    /// The horizontal and vertical distance to keep between teammates, so that their figures don't overlap.
    /// </summary>
    static readonly Vector2 minTeammateDistance = new(3.8f, 3);
    const float SeparationSpeed = 3;

    PvpFight? fight;
    float pvpRange;

    protected PvpFight Fight => fight!;

    /// <summary>The side for which the fighter fights.</summary>
    public PvpHeroType heroType { get; private set; }
    protected internal PvpHeroType OpposingSide => 1 - heroType;

    /// <summary>The hero with the equipment and all bonuses.</summary>
    public HeroData heroData { get; private set; } = new();

    /// <summary>The damage and effects of the fighter's shots.</summary>
    public HeroValues heroDataModel { get; } = new();
    public CharacterModel CurHero => heroData.curHero!;

    /// <summary>
    /// Whether this fighter is a temporary clone. Enemies don't target clones, and a team with only clones left has
    /// lost.
    /// </summary>
    public virtual bool IsClone => false;

    /// <summary>
    /// Whether the fighter must be removed from the arena. Only clones are removed, while defeated heroes stay there.
    /// </summary>
    public virtual bool MustBeRemoved => false;

    public Vector2 Position { get; private set; }

    /// <summary>The enemy that the fighter approaches and attacks, or null.</summary>
    public HeroPvpInGameControl? targetOpponent { get; private set; }

    /// <summary>The fighter's current activity.</summary>
    public PvpHeroStatus pvpStatus { get; private set; } = PvpHeroStatus.Idle;

    /// <summary>
    /// Creates a fighter for the hero and the equipment in <paramref name="loadout"/>, with the bonuses from
    /// <paramref name="pets"/>. It starts on the cell with the given index on its side. The caller must add it to the
    /// fight.
    /// </summary>
    internal static HeroPvpInGameControl Create(
        PvpFight fight,
        PvpHeroType side,
        int cellIndex,
        Loadout loadout,
        IReadOnlyList<PVPItemDBModel> pets
    ) =>
        PvpHeroKinds
            .Create(loadout.Hero.charID)
            .Initialize(fight, side, PvpArena.GetCellPosition(side, cellIndex), PvpTeam.CreateHeroData(loadout, pets));

    /// <summary>Prepares a new fighter for a fight. Call it before any other member.</summary>
    protected HeroPvpInGameControl Initialize(PvpFight fight, PvpHeroType side, Vector2 position, HeroData data)
    {
        this.fight = fight;
        heroType = side;
        Position = position;
        heroData = data;
        heroDataModel.GetHeroData(data);
        pvpRange = data.GetHeroPvPAtkRange();
        SetFullBlood();
        EquipWeapon();
        return this;
    }

    /// <summary>Simulates the fighter for one time step, in which it moves, shoots or looks for a target.</summary>
    internal virtual void Advance()
    {
        if (IsDead || isUsedSkill || CurHeroStatus == MainHeroStatus.TiedUp)
            return;
        MoveAwayFromTeammates();
        if (targetOpponent is not { IsDead: false } target)
        {
            FindOpponent();
            return;
        }
        var distance = Vector2.Distance(Position, target.Position);
        if (distance <= pvpRange || (pvpStatus == PvpHeroStatus.Attack && distance <= pvpRange + RangeTolerance))
        {
            pvpStatus = PvpHeroStatus.Attack;
            AttachPvpNormal();
            return;
        }
        pvpStatus = PvpHeroStatus.Moving;
        Position = Vector2.Lerp(Position, target.Position, ApproachRate * PvpFight.StepSeconds * SpeedFactor);
    }

    /// <summary>
    /// Moves the fighter a little away from teammates that are too close, so that their figures don't overlap. Called
    /// in each time step.
    /// </summary>
    void MoveAwayFromTeammates()
    {
        var movement = Vector2.Zero;
        foreach (var other in Fight.Fighters)
        {
            if (other == this || other.heroType != heroType || other.IsDead)
                continue;
            var offset = (Position - other.Position) / minTeammateDistance;
            if (offset == default)
                offset = new(Fight.RandomBetween(-0.1f, 0.1f), Fight.RandomBetween(-0.1f, 0.1f));
            if (offset.Length() is > 0 and < 1 and var distance)
                movement += offset / distance * (1 - distance);
        }
        Position = Vector2.Clamp(
            Position + movement * (SeparationSpeed * PvpFight.StepSeconds),
            new(-PvpArena.MaxX, PvpArena.Bottom),
            new(PvpArena.MaxX, PvpArena.MaxY)
        );
    }

    /// <summary>Chooses the nearest living enemy as the target, or null if there is none.</summary>
    void FindOpponent()
    {
        pvpStatus = PvpHeroStatus.FindOpponent;
        targetOpponent = null;
        var nearest = float.PositiveInfinity;
        foreach (var enemy in Fight.GetTeam(OpposingSide))
        {
            var distance = Vector2.Distance(Position, enemy.Position);
            if (enemy.IsDead || distance >= nearest)
                continue;
            targetOpponent = enemy;
            nearest = distance;
        }
        if (targetOpponent is not null)
            OnNewTarget(targetOpponent);
    }

    /// <summary>Called when the fighter has chosen a new enemy to attack.</summary>
    protected virtual void OnNewTarget(HeroPvpInGameControl newTarget) { }

    /// <summary>Called when any fighter of either side has been defeated, including this one.</summary>
    internal virtual void OneOpponentDie(HeroPvpInGameControl defeatedFighter) { }
}
