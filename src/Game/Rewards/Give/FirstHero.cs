namespace Tolvane.QV.Rewards;

/// <summary>The hero who stands in the castle from the first battle on, with his weapon.</summary>
public static class FirstHero
{
    public static void Give()
    {
        var start = Game.gameConfig;
        if (Owned.listMainHeroesDB.Count == 0)
        {
            var weapon = Game.GetItemWithId(start.firstWeapon) is { } design
                ? Owned.AddNewItems(design, 1, 1).counterID
                : 0;
            GameItemManager.GetInstance().UnlockMainHero(start.firstHero, 1, weapon);
            Player.mainHero = start.firstHero;
        }
        Squad.Set(0, Player.mainHero);
    }
}
