namespace Tolvane.QV.Home;

/// <summary>The heroes whom the player has put on the castle wall.</summary>
static class Fielded
{
    static PlayerModel Player => GameDataManager.GetInstance().playerData;

    public static IEnumerable<CharacterModel> Heroes
    {
        get
        {
            var castles = CastleManager.GetInstance();
            castles.GetCastleData();
            if (castles.curCastleDBModel is not { } castle) return [];
            return new[] { castle.mainHero1, castle.mainHero2, castle.mainHero3, castle.mainHero4 }.Select(Player.GetMainHeroWithId).OfType<CharacterModel>();
        }
    }

    /// <summary>The hero with the weapon in use.</summary>
    public static FigureView Figure(CharacterModel hero, float size)
    {
        var view = new FigureView(hero.spritePath!, size);
        if (Player.listMainHeroesDB.TryGetValue(hero.charID, out var row) && Player.GetItemModelWithCounter(row.itemWeapon)?._itemModel is { } weapon) view.Figure.Take(weapon.sprItem);
        return view;
    }
}
