namespace Tolvane.QV.Home;

/// <summary>Who will fight.</summary>
sealed class SquadWall : Widget
{
    readonly Row heroes = new() { Gap = 40 };

    public SquadWall() => Add(new Well { Height = 300, Children = [heroes] });

    public void Reload()
    {
        heroes.DestroyChildrenNow();
        foreach (var hero in Fielded.Heroes)
            heroes.Add(new HeroTile(hero.spritePath!, hero.name, hero.level) { Rarity = (Rarity)hero.gameItemType });
    }

    /// <summary>Says so when nobody, or in the endless mode fewer than three, would fight.</summary>
    public bool CheckHeroSlot()
    {
        var endless = GameDataManager.GetInstance().gamePlayType == GamePlayType.EndLess;
        if (Fielded.Heroes.Count() >= (endless ? 3 : 1)) return true;
        MainController.GetInstance().ShowAlert("", Texts.Of("alert_hero_play", endless ? 3 : 1));
        return false;
    }
}
