namespace Tolvane.QV.Pvp;

/// <summary>Who did how much damage, the strongest of each side first: why a match was won or lost.</summary>
sealed class PvpDamageUI : Widget
{
    const float Tall = 66, Face = 62;

    public PvpDamageUI(PvpFight fight, PvpOpponentDataModel rival)
    {
        var most = Math.Max(1, fight.Mine.Concat(fight.Rivals).Max(static one => one.DamageDone));
        var profile = new Button("", "noto:magnifying-glass-tilted-left") { Height = 60, Width = 84, Clicked = () => PopupManager.Open<PvpPopupFindOpponentUI>().SetOpponentData(rival) };
        Add(new Well
        {
            Padding = new(20, 16, 20, 18),
            Children =
            [
                new Column
                {
                    Gap = 10, Across = null,
                    Children =
                    [
                        new Row { Gap = 12, Children = [new Label("pvp_damage", Style.Body) { Grow = 1, Align = 0, Fits = true }, new Label(rival.name, Style.Soft) { Literal = true }, profile] },
                        new Row { Gap = 20, Across = 0, Children = [Side(fight.Mine, Palette.Blue, most), Side(fight.Rivals, Palette.Red, most)] },
                    ],
                },
            ],
        });
    }

    static Column Side(IReadOnlyList<HeroPvpInGameControl> team, Color color, double most) => new()
    {
        Gap = 6, Across = null, Grow = 1, Children = [.. team.OrderByDescending(static one => one.DamageDone).Select(one => Line(one, color, most))],
    };

    static Row Line(HeroPvpInGameControl hero, Color color, double most) => new()
    {
        Gap = 10, Height = Tall,
        Children =
        [
            new FigureTile(hero.CurHero.spritePath!, side: Face) { Rarity = (Rarity)hero.CurHero.gameItemType },
            new ProgressBar((float)(hero.DamageDone / most)) { Color = color, Grow = 1, Height = 42, Text = { Text = MPHelper.FormatGameMoney(hero.DamageDone) } },
        ],
    };
}
