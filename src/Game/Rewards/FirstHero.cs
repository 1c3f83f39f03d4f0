namespace Tolvane.QV.Rewards;

/// <summary>The hero with which every player starts.</summary>
public static class FirstHero
{
    /// <summary>
    /// Gives the player the first hero, with a weapon, if the player has no hero yet. Also puts the player's main hero
    /// into the first slot of the squad.
    /// </summary>
    public static void GiveIfMissing()
    {
        var config = Game.gameConfig;
        if (Owned.listMainHeroesDB.Count == 0)
        {
            var weapon = Game.GetItemWithId(config.firstWeapon) is { } design
                ? Owned.AddNewItems(design, 1, 1).counterID
                : 0;
            GameItemManager.GetInstance().UnlockMainHero(config.firstHero, 1, weapon);
            Player.mainHero = config.firstHero;
        }
        Squad.SetHero(0, Player.mainHero);
    }
}
