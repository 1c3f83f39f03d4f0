namespace Tolvane.QV.Pvp;

/// <summary>What each main hero is in the arena. Whoever isn't named here fights with his gun alone.</summary>
static class PvpHeroKinds
{
    public static HeroPvpInGameControl Create(int hero) =>
        hero switch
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
