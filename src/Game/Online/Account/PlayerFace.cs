using Tolvane.QV.Service;

namespace Tolvane.QV.Online;

/// <summary>How the server describes a player to others: by the number of his hero or his name in a social network, and the letters of his country.</summary>
public static class PlayerFace
{
    /// <summary>The player's own country, as the server finds it.</summary>
    public static string Home => SaveGameTolvaneManager.LoggedIn ? Country.Of(PlayerManager.GetInstance().playerSaveLoginDBModel.userName ?? "") : "";

    public static ItemCell Picture(string hero, float side)
    {
        var isHero = int.TryParse(hero, out var id);
        var cell = HeroPortrait.Of(isHero ? Game.GetMainHeroWithId(id) : null, side);
        if (!isHero) FacebookController.GetPicture(hero, cell);
        return cell;
    }
    public static Widget Flag(string country, float width) => DesignAsset.Get<WorldFlagScriptAble>().GetSprite(country) is { } flag ? new Image(flag, width) { Solid = false, Height = null } : new Widget();
}
