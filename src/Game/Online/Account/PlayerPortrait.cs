namespace Tolvane.QV.Online;

/// <summary>Creates the portraits and flags of players from the data that the server sends.</summary>
public static class PlayerPortrait
{
    /// <summary>Returns a cell with the portrait of a player.</summary>
    /// <param name="hero">The ID of the player's hero, or the player's ID in a social network.</param>
    public static ItemCell CreatePicture(string hero, float side)
    {
        var isHero = int.TryParse(hero, out var id);
        var cell = HeroPortrait.Create(isHero ? Game.GetMainHeroWithId(id) : null, side);
        if (!isHero)
            FacebookController.GetPicture(hero, cell);
        return cell;
    }

    /// <summary>
    /// Returns the flag of a country, or an inactive widget if the country is unknown. Only computer-generated players
    /// have one.
    /// </summary>
    public static Widget CreateFlag(string country, float width) =>
        DesignAsset.Get<WorldFlagScriptAble>().GetSprite(country) is { } flag
            ? new Image(flag, width) { BlocksTouches = false, Height = null }
            : new Widget { Active = false };
}
