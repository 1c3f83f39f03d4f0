namespace Tolvane.QV.Pvp;

/// <summary>
/// The simulation of a fight between two teams. It works without a display, and the same teams and seed always lead to
/// the same result. Call <see cref="Advance"/> once per time step, or <see cref="Finish"/> to simulate the whole fight
/// at once.
/// </summary>
public sealed partial class PvpFight
{
    /// <summary>The duration of a time step in seconds.</summary>
    public const float StepSeconds = Time.PhysicsStep;

    /// <summary>The interval in seconds after which the damage of all hits grows by its initial value.</summary>
    const int HitGrowthSeconds = 30;

    /// <summary>The maximum duration of a fight in seconds. After that, the player has lost.</summary>
    const int MaxSeconds = 1800;

    readonly Random random;
    readonly float dmgFactor;
    readonly List<HeroPvpInGameControl> fighters = [];
    readonly List<PvpShot> shots = [];
    readonly PVPDropBomb bombs;
    int steps;

    /// <summary>Prepares a fight.</summary>
    /// <param name="seed">The seed for all random events of the fight.</param>
    public PvpFight(PvpTeam playerTeam, PvpTeam rivalTeam, int seed)
    {
        random = new(seed);
        dmgFactor = playerTeam.DamageDivisor;
        bombs = new(this);
        PlayerTeam =
        [
            .. playerTeam.Fighters.Select(fighter =>
                HeroPvpInGameControl.Create(this, PvpHeroType.Player, fighter.Cell, fighter.Loadout, playerTeam.Pets)
            ),
        ];
        RivalTeam =
        [
            .. rivalTeam.Fighters.Select(fighter =>
                HeroPvpInGameControl.Create(this, PvpHeroType.Opponent, fighter.Cell, fighter.Loadout, rivalTeam.Pets)
            ),
        ];
        for (var i = 0; i < Math.Max(PlayerTeam.Count, RivalTeam.Count); i++)
        {
            if (i < PlayerTeam.Count)
                fighters.Add(PlayerTeam[i]);
            if (i < RivalTeam.Count)
                fighters.Add(RivalTeam[i]);
        }
        foreach (var fighter in fighters)
            fighter.StartFight();
    }

    /// <summary>
    /// The object that is notified of all events in order to display the fight, or null if the fight isn't displayed.
    /// </summary>
    public IPvpFightObserver? Observer { get; set; }

    /// <summary>The player's heroes, including defeated ones but not their clones.</summary>
    public IReadOnlyList<HeroPvpInGameControl> PlayerTeam { get; }

    /// <summary>The opponent's heroes, including defeated ones but not their clones.</summary>
    public IReadOnlyList<HeroPvpInGameControl> RivalTeam { get; }

    /// <summary>All fighters in the arena, including clones and defeated heroes.</summary>
    internal List<HeroPvpInGameControl> Fighters => fighters;

    /// <summary>
    /// The state of the fight: <see cref="GameStatus.Play"/> while it runs, then <see cref="GameStatus.Win"/> or
    /// <see cref="GameStatus.GameOver"/> from the player's point of view.
    /// </summary>
    public GameStatus gameStatus { get; private set; } = GameStatus.Play;

    /// <summary>The time since the start of the fight in seconds, including fractions.</summary>
    public double CurrentTime => steps * (double)StepSeconds;

    /// <summary>The number of whole seconds since the start of the fight.</summary>
    public int ElapsedSeconds => (int)(CurrentTime + StepSeconds / 2);

    /// <summary>
    /// The factor for the damage of all hits. It is 1 at the start of the fight and grows by 1 every 30 seconds.
    /// </summary>
    public int DamageMultiplier => ElapsedSeconds / HitGrowthSeconds + 1;

    /// <summary>Returns the current divisor for all damage.</summary>
    internal float GetDmgFactor() => dmgFactor / DamageMultiplier;

    /// <summary>The number of seconds until the next bombs fall on the arena.</summary>
    public int SecondsUntilBombs => bombs.SecondsLeft;

    internal IReadOnlyList<HeroPvpInGameControl> GetTeam(PvpHeroType side) =>
        side == PvpHeroType.Player ? PlayerTeam : RivalTeam;

    /// <summary>
    /// Advances the fight by one time step, which lasts <see cref="StepSeconds"/>. Does nothing if the fight has ended.
    /// </summary>
    public void Advance()
    {
        if (gameStatus != GameStatus.Play)
            return;
        steps++;
        // Change the order at random, because fighters that act first have an advantage.
        if (random.Next(2) == 0)
            fighters.Reverse();
        RunDueCalls();
        for (var i = 0; i < fighters.Count && gameStatus == GameStatus.Play; i++)
            fighters[i].Advance();
        for (var i = 0; i < shots.Count && gameStatus == GameStatus.Play; i++)
            shots[i].Advance(this);
        shots.RemoveAll(static shot => shot.HasEnded);
        fighters.RemoveAll(static fighter => fighter.MustBeRemoved);
        bombs.Advance();
        if (ElapsedSeconds >= MaxSeconds)
            End(PvpHeroType.Player);
    }

    /// <summary>
    /// Simulates the rest of the fight immediately and returns this fight. Its <see cref="gameStatus"/> then contains
    /// the result.
    /// </summary>
    public PvpFight Finish()
    {
        while (gameStatus == GameStatus.Play)
            Advance();
        return this;
    }

    /// <summary>
    /// Called when a fighter has been defeated. If no hero is left in the fighter's team, the fight ends immediately,
    /// so that there is never a draw.
    /// </summary>
    internal void OnFighterDefeated(HeroPvpInGameControl defeatedFighter)
    {
        Observer?.OnDefeated(defeatedFighter);
        foreach (var fighter in fighters)
            fighter.OneOpponentDie(defeatedFighter);
        if (!defeatedFighter.IsClone && GetTeam(defeatedFighter.heroType).All(static member => member.IsDead))
            End(defeatedFighter.heroType);
    }

    void End(PvpHeroType loser)
    {
        if (gameStatus == GameStatus.Play)
            gameStatus = loser == PvpHeroType.Player ? GameStatus.GameOver : GameStatus.Win;
    }

    /// <summary>
    /// Adds a projectile to the fight. <see cref="PvpShot.Advance"/> then moves it in each time step.
    /// </summary>
    internal void Launch(PvpShot projectile)
    {
        shots.Add(projectile);
        Observer?.OnProjectileFired(projectile);
    }

    /// <summary>
    /// Makes <paramref name="explosive"/> explode at a position in arena coordinates. Applies <paramref name="hit"/> to
    /// all fighters within <paramref name="radius"/> arena units or, if <paramref name="side"/> isn't null, only to
    /// those of this side.
    /// </summary>
    internal void Explode(PvpExplosive explosive, Vector2 position, float radius, Hit hit, PvpHeroType? side = null)
    {
        Observer?.OnExploded(explosive, position, radius);
        foreach (var fighter in FindFightersAround(position, radius, side))
            fighter.AttachByHero(hit, isRocket: true);
    }

    /// <summary>
    /// Returns all living fighters within <paramref name="radius"/> arena units around a position. If
    /// <paramref name="side"/> isn't null, only fighters of this side are returned.
    /// </summary>
    internal IEnumerable<HeroPvpInGameControl> FindFightersAround(
        Vector2 position,
        float radius,
        PvpHeroType? side = null
    ) =>
        fighters.FindAll(fighter =>
            !fighter.IsDead
            && (side is null || fighter.heroType == side)
            && Vector2.Distance(fighter.Position, position) <= radius + HeroPvpInGameControl.Radius
        );

    internal void AddClone(HeroPvpInGameControl clone) => fighters.Add(clone);

    internal float RandomBetween(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>Returns true with the given probability in percent.</summary>
    internal bool RollChance(float chancePercent) => random.NextSingle() * 100 < chancePercent;
}
