namespace Tolvane.QV.Online;

/// <summary>Creates the portraits and flags of players from the data that the server sends.</summary>
public static class PlayerPortrait
{
    /// <summary>
    /// Creates a square cell with the portrait of a player. <paramref name="avatarId"/> is the ID of the player's hero,
    /// or the player's ID in a social network.
    /// </summary>
    public static ItemCell CreatePicture(string avatarId, float size)
    {
        var isHero = int.TryParse(avatarId, out var id);
        var cell = HeroPortrait.Create(isHero ? Game.GetMainHeroWithId(id) : null, size);
        if (!isHero)
            FacebookController.GetPicture(avatarId, cell);
        return cell;
    }

    /// <summary>
    /// Creates the flag of a country from its two-letter code. If the code is unknown, returns an invisible widget.
    /// </summary>
    public static Widget CreateFlag(string countryCode, float width) =>
        DesignAsset.Get<WorldFlagScriptAble>().GetSprite(countryCode) is { } flag
            ? new Image(flag, width) { BlocksTouches = false, Height = null }
            : new Widget { Active = false };
}
