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
        dmgFactor = playerTeam.DmgFactor;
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

    /// <summary>Receives the events of the fight, or null if they aren't displayed.</summary>
    public IPvpFightObserver? Observer { get; set; }

    /// <summary>The player's heroes, including defeated ones but without clones.</summary>
    public IReadOnlyList<HeroPvpInGameControl> PlayerTeam { get; }

    /// <summary>The opponent's heroes, including defeated ones but without clones.</summary>
    public IReadOnlyList<HeroPvpInGameControl> RivalTeam { get; }

    /// <summary>All fighters in the arena, including clones and defeated heroes.</summary>
    internal List<HeroPvpInGameControl> Fighters => fighters;

    /// <summary>
    /// The state of the fight: <see cref="GameStatus.Play"/> while it runs, then <see cref="GameStatus.Win"/> or
    /// <see cref="GameStatus.GameOver"/> from the player's point of view.
    /// </summary>
    public GameStatus gameStatus { get; private set; } = GameStatus.Play;

    /// <summary>The seconds since the start of the fight, including fractions.</summary>
    public double CurrentTime => steps * (double)StepSeconds;

    /// <summary>The whole seconds since the start of the fight.</summary>
    public int ElapsedSeconds => (int)(CurrentTime + StepSeconds / 2);

    /// <summary>The factor by which hits are stronger than at the start of the fight.</summary>
    public int DamageMultiplier => ElapsedSeconds / HitGrowthSeconds + 1;

    /// <summary>Returns the current divisor for all damage.</summary>
    internal float GetDmgFactor() => dmgFactor / DamageMultiplier;

    /// <summary>The seconds until the next bombs fall.</summary>
    public int SecondsToBombs => bombs.SecondsLeft;

    internal IReadOnlyList<HeroPvpInGameControl> GetTeam(PvpHeroType side) =>
        side == PvpHeroType.Player ? PlayerTeam : RivalTeam;

    /// <summary>Advances the fight by one time step. Does nothing after its end.</summary>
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
        fighters.RemoveAll(static fighter => fighter.HasLeftField);
        bombs.Advance();
        if (ElapsedSeconds >= MaxSeconds)
            End(PvpHeroType.Player);
    }

    /// <summary>Simulates the rest of the fight without delay, and returns this fight.</summary>
    public PvpFight Finish()
    {
        while (gameStatus == GameStatus.Play)
            Advance();
        return this;
    }

    /// <summary>
    /// Called when a fighter has been defeated. The fight ends as soon as one team has no heroes left, even if the same
    /// explosion would also defeat the other team.
    /// </summary>
    internal void OnHeroFell(HeroPvpInGameControl defeated)
    {
        Observer?.OnFell(defeated);
        foreach (var fighter in fighters)
            fighter.OneOpponentDie(defeated);
        if (!defeated.IsClone && GetTeam(defeated.heroType).All(static member => member.IsDead))
            End(defeated.heroType);
    }

    void End(PvpHeroType loser)
    {
        if (gameStatus == GameStatus.Play)
            gameStatus = loser == PvpHeroType.Player ? GameStatus.GameOver : GameStatus.Win;
    }

    /// <summary>Adds a projectile to the fight.</summary>
    internal void Launch(PvpShot shot)
    {
        shots.Add(shot);
        Observer?.OnLaunched(shot);
    }

    /// <summary>Damages all fighters around a point.</summary>
    /// <param name="side">The side to damage, or null for both sides.</param>
    internal void Explode(PvpExplosive explosive, Vector2 position, float radius, Hit hit, PvpHeroType? side = null)
    {
        Observer?.OnBurst(explosive, position, radius);
        foreach (var fighter in FindAround(position, radius, side))
            fighter.AttachByHero(hit, isRocket: true);
    }

    /// <summary>Returns all living fighters within a radius around a point.</summary>
    /// <param name="side">The side to search, or null for both.</param>
    internal IEnumerable<HeroPvpInGameControl> FindAround(Vector2 position, float radius, PvpHeroType? side = null) =>
        fighters.FindAll(fighter =>
            !fighter.IsDead
            && (side is null || fighter.heroType == side)
            && Vector2.Distance(fighter.Position, position) <= radius + HeroPvpInGameControl.Radius
        );

    internal void AddClone(HeroPvpInGameControl clone) => fighters.Add(clone);

    internal float RandomBetween(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>Returns true with a probability of <paramref name="percent"/> percent.</summary>
    internal bool RollChance(float percent) => random.NextSingle() * 100 < percent;
}
