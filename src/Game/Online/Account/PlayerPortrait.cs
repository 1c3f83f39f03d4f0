namespace Tolvane.QV.Online;

/// <summary>How the server describes a player to others: by the number of his hero or his name in a social network. Where somebody lives only made-up players tell.</summary>
public static class PlayerPortrait
{
    public static ItemCell CreatePicture(string hero, float side)
    {
        var isHero = int.TryParse(hero, out var id);
        var cell = HeroPortrait.Create(isHero ? Game.GetMainHeroWithId(id) : null, side);
        if (!isHero)
            FacebookController.GetPicture(hero, cell);
        return cell;
    }

    public static Widget CreateFlag(string country, float width) =>
        DesignAsset.Get<WorldFlagScriptAble>().GetSprite(country) is { } flag
            ? new Image(flag, width) { BlocksTouches = false, Height = null }
            : new Widget { Active = false };
}
