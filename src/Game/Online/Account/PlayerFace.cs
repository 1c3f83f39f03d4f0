namespace Tolvane.QV.Online;

/// <summary>How the server describes a player to others: by the number of his hero or his name in a social network. Where somebody lives only made-up players tell.</summary>
public static class PlayerFace
{
    public static ItemCell Picture(string hero, float side)
    {
        var isHero = int.TryParse(hero, out var id);
        var cell = HeroPortrait.Of(isHero ? Game.GetMainHeroWithId(id) : null, side);
        if (!isHero)
            FacebookController.GetPicture(hero, cell);
        return cell;
    }

    public static Widget Flag(string country, float width) =>
        DesignAsset.Get<WorldFlagScriptAble>().GetSprite(country) is { } flag
            ? new Image(flag, width) { Solid = false, Height = null }
            : new Widget { Active = false };
}
