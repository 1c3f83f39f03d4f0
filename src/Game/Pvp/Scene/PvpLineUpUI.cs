namespace Tolvane.QV.Pvp;

/// <summary>A team during a fight: how each of them stands and how soon his skill is ready.</summary>
sealed class PvpLineUpUI : Widget
{
    const float Face = 108, Fallen = 0.4f;

    readonly (HeroPvpInGameControl Hero, Widget Cell, ProgressBar Blood, ProgressBar Mana)[] heroes;

    public PvpLineUpUI(IReadOnlyList<HeroPvpInGameControl> team, Color color)
    {
        heroes = [.. team.Select(hero => Line(hero, color))];
        Add(new Panel { Padding = new(18, 16, 18, 24), Children = [new Row { Gap = 6, Children = [.. heroes.Select(static one => one.Cell)] }] });
    }

    static (HeroPvpInGameControl, Widget, ProgressBar, ProgressBar) Line(HeroPvpInGameControl hero, Color color)
    {
        ProgressBar blood = new(1) { Color = color, Height = 22 }, mana = new() { Color = Palette.Ice, Height = 16 };
        var face = new FigureTile(hero.CurHero.spritePath!, side: Face) { Rarity = (Rarity)hero.CurHero.gameItemType };
        return (hero, new Column { Gap = 3, Across = null, Width = Face, Children = [face, blood, mana] }, blood, mana);
    }

    public void Show()
    {
        foreach (var (hero, cell, blood, mana) in heroes)
        {
            (blood.Value, mana.Value) = ((float)(hero.curBlood / hero.startBlood), hero.Mana ?? 0);
            cell.Alpha = hero.IsDead ? Fallen : 1;
        }
    }
}
