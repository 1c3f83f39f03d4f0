namespace Tolvane.QV.Pvp;

/// <summary>
/// A fight between two teams. It needs no screen, and from the same seed and line-ups it always goes the same way: a scene
/// steps it in game time and shows it, a measurement steps it as fast as it can.
/// </summary>
public sealed partial class PvpFight
{
    public const float Step = Time.PhysicsStep;

    /// <summary>Every so many seconds all hits grow by their first strength.</summary>
    const int HitGrowthSeconds = 30;

    /// <summary>Nobody can hide from the bombs for so long.</summary>
    const int MaxSeconds = 1800;

    readonly Random chance;
    readonly float dmgFactor;
    readonly List<HeroPvpInGameControl> all = [];
    readonly List<PvpShot> shots = [];
    readonly PVPDropBomb bombs;
    int steps;

    public PvpFight(PvpTeam mine, PvpTeam rival, int seed)
    {
        chance = new(seed);
        dmgFactor = mine.DmgFactor;
        bombs = new(this);
        PlayerTeam =
        [
            .. mine.Fighters.Select(one =>
                HeroPvpInGameControl.Create(this, PvpHeroType.Player, one.Cell, one.Loadout, mine.Pets)
            ),
        ];
        RivalTeam =
        [
            .. rival.Fighters.Select(one =>
                HeroPvpInGameControl.Create(this, PvpHeroType.Opponent, one.Cell, one.Loadout, rival.Pets)
            ),
        ];
        for (var i = 0; i < Math.Max(PlayerTeam.Count, RivalTeam.Count); i++)
        {
            if (i < PlayerTeam.Count)
                all.Add(PlayerTeam[i]);
            if (i < RivalTeam.Count)
                all.Add(RivalTeam[i]);
        }
        foreach (var fighter in all)
            fighter.StartFight();
    }

    public IPvpFightObserver? Observer { get; set; }
    public IReadOnlyList<HeroPvpInGameControl> PlayerTeam { get; }
    public IReadOnlyList<HeroPvpInGameControl> RivalTeam { get; }

    /// <summary>Everybody on the field, the joker's clones too.</summary>
    internal List<HeroPvpInGameControl> All => all;

    /// <summary>Play until one side has nobody left; then Win or GameOver, as the player sees it.</summary>
    public GameStatus gameStatus { get; private set; } = GameStatus.Play;
    public double Now => steps * (double)Step;
    public int ElapsedSeconds => (int)(Now + Step / 2);

    /// <summary>How many times stronger all hits are than at the start.</summary>
    public int TimeFactor => ElapsedSeconds / HitGrowthSeconds + 1;

    internal float GetDmgFactor() => dmgFactor / TimeFactor;

    public int SecondsToBombs => bombs.Left;

    internal IReadOnlyList<HeroPvpInGameControl> GetTeam(PvpHeroType side) =>
        side == PvpHeroType.Player ? PlayerTeam : RivalTeam;

    public void Advance()
    {
        if (gameStatus != GameStatus.Play)
            return;
        steps++;
        // Who moves first, and falls first in the same blast, must not belong to one side.
        if (chance.Next(2) == 0)
            all.Reverse();
        RunDueCalls();
        for (var i = 0; i < all.Count && gameStatus == GameStatus.Play; i++)
            all[i].Advance();
        for (var i = 0; i < shots.Count && gameStatus == GameStatus.Play; i++)
            shots[i].Advance(this);
        shots.RemoveAll(static shot => shot.HasEnded);
        all.RemoveAll(static fighter => fighter.HasLeftField);
        bombs.Advance();
        if (ElapsedSeconds >= MaxSeconds)
            End(PvpHeroType.Player);
    }

    /// <summary>Goes on to the end at once.</summary>
    public PvpFight Finish()
    {
        while (gameStatus == GameStatus.Play)
            Advance();
        return this;
    }

    /// <summary>The first side that has nobody left has lost, whoever falls with the same blow.</summary>
    internal void OnHeroFell(HeroPvpInGameControl who)
    {
        Observer?.OnFell(who);
        foreach (var hunter in all)
            hunter.OneOpponentDie(who);
        if (!who.IsClone && GetTeam(who.heroType).All(static one => one.IsDead))
            End(who.heroType);
    }

    void End(PvpHeroType lost)
    {
        if (gameStatus == GameStatus.Play)
            gameStatus = lost == PvpHeroType.Player ? GameStatus.GameOver : GameStatus.Win;
    }

    internal void Launch(PvpShot shot)
    {
        shots.Add(shot);
        Observer?.OnLaunched(shot);
    }

    /// <param name="foes">Whom it hurts; without them everybody around.</param>
    internal void Explode(PvpExplosive thing, Vector2 at, float radius, Hit hit, PvpHeroType? foes = null)
    {
        Observer?.OnBurst(thing, at, radius);
        foreach (var one in FindAround(at, radius, foes))
            one.AttachByHero(hit, isRocket: true);
    }

    internal IEnumerable<HeroPvpInGameControl> FindAround(Vector2 at, float radius, PvpHeroType? side = null) =>
        all.FindAll(one =>
            !one.IsDead
            && (side is null || one.heroType == side)
            && Vector2.Distance(one.Position, at) <= radius + HeroPvpInGameControl.Radius
        );

    internal void AddClone(HeroPvpInGameControl clone) => all.Add(clone);

    internal float RandomBetween(float from, float to) => from + (to - from) * chance.NextSingle();

    /// <param name="percent">Of 100 it always happens, of 0 never.</param>
    internal bool RollChance(float percent) => chance.NextSingle() * 100 < percent;
}
