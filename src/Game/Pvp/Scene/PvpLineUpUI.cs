namespace Tolvane.QV.Pvp;

/// <summary>A team during a fight: how each of them stands, how soon his skill is ready, and how much damage he has done.</summary>
sealed class PvpLineUpUI : Widget
{
    const float Face = 108, Fallen = 0.4f;

    readonly (HeroPvpInGameControl Hero, Widget Cell, ProgressBar Blood, ProgressBar Mana, Label Damage)[] heroes;

    public PvpLineUpUI(IReadOnlyList<HeroPvpInGameControl> team, Color color)
    {
        heroes = [.. team.Select(hero => Line(hero, color))];
        Add(new Panel { Padding = new(18, 16, 18, 24), Children = [new Row { Gap = 6, Children = [.. heroes.Select(static one => one.Cell)] }] });
    }

    static (HeroPvpInGameControl, Widget, ProgressBar, ProgressBar, Label) Line(HeroPvpInGameControl hero, Color color)
    {
        ProgressBar blood = new(1) { Color = color, Height = 22 }, mana = new() { Color = Palette.Ice, Height = 16 };
        var damage = new Label("0", Style.Soft) { Literal = true, Fits = true };
        var face = new FigureTile(hero.CurHero.spritePath!, side: Face) { Rarity = (Rarity)hero.CurHero.gameItemType };
        return (hero, new Column { Gap = 3, Across = null, Width = Face, Children = [face, blood, mana, new Row { Gap = 2, Children = [new Image("noto:collision", 26), damage] }] }, blood, mana, damage);
    }

    public void Show()
    {
        foreach (var (hero, cell, blood, mana, damage) in heroes)
        {
            (blood.Value, mana.Value, damage.Text) = ((float)(hero.curBlood / hero.startBlood), hero.Mana ?? 0, MPHelper.FormatGameMoney(hero.DamageDone));
            cell.Alpha = hero.IsDead ? Fallen : 1;
        }
    }
}
