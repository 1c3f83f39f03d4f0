namespace Tolvane.QV.Pvp;

/// <summary>Creates the fighters for heroes. Each hero with a skill has its own class.</summary>
static class PvpHeroKinds
{
    /// <summary>
    /// Returns a new fighter for the hero with the given ID. Heroes without their own class get a fighter that has no
    /// skill.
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
