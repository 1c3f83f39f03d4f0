namespace Tolvane.QV.Pvp;

/// <summary>Creates the fighters for heroes. Each hero with a skill has its own class.</summary>
static class PvpHeroKinds
{
    /// <summary>
    /// Creates a fighter for the hero with the given ID. The fighter has no skill if the hero has no class of its own.
    /// </summary>
    public static HeroPvpInGameControl Create(int heroId) =>
        heroId switch
        {
            2 => new PvpHeroSquirrel(),
            3 => new PvpHeroRedEyes(),
            4 => new PvpHeroBigdaddy(),
            5 => new PvpHeroGrimReaper(),
            6 => new PvpHeroRoboX06(),
            7 => new PvpHeroMask(),
            8 => new PvpHeroSanta(),
            9 => new PvpHeroJoker(),
            10 => new PvpHeroRambo(),
            _ => new(),
        };
}
