namespace Tolvane.QV.Pvp;

/// <summary>
/// A panel with the heroes of a team during a fight. It shows the hit points and the skill cooldown of each.
/// </summary>
sealed class PvpLineUpUI : Widget
{
    const int Columns = 5;
    const float MaxTileSize = 108;
    const float MaxWidth = 456;
    const float Gap = 6;

    readonly (HeroPvpInGameControl Hero, Widget Cell, Widget Shade, ProgressBar Blood, ProgressBar Mana)[] heroes;

    public PvpLineUpUI(IReadOnlyList<HeroPvpInGameControl> team, Color color)
    {
        var columns = Math.Clamp(team.Count, 1, Columns);
        var tileSize = Math.Min(MaxTileSize, (MaxWidth + Gap) / columns - Gap);
        heroes = [.. team.Select(hero => CreateHeroCell(hero, color, tileSize))];
        Add(
            new Panel
            {
                Padding = new(18, 16, 18, 24),
                Children =
                [
                    new Grid
                    {
                        Columns = columns,
                        Gap = Gap,
                        Children = [.. heroes.Select(static hero => hero.Cell)],
                    },
                ],
            }
        );
    }

    static (HeroPvpInGameControl, Widget, Widget, ProgressBar, ProgressBar) CreateHeroCell(
        HeroPvpInGameControl hero,
        Color color,
        float side
    )
    {
        ProgressBar blood = new(1) { Color = color, Height = 22 };
        ProgressBar mana = new() { Color = Palette.Ice, Height = 16 };
        var portrait = new FigureTile(hero.CurHero.spritePath!, side: side)
        {
            Rarity = (Rarity)hero.CurHero.gameItemType,
        };
        var shade = new ColorBox(Palette.Ink.MultiplyAlpha(0.75f), side * 0.16f) { Active = false };
        return (
            hero,
            new Column
            {
                Gap = 3,
                CrossAlign = null,
                Width = side,
                Children =
                [
                    new Widget
                    {
                        Width = side,
                        Height = side,
                        Children = [portrait, shade],
                    },
                    blood,
                    mana,
                ],
            },
            shade,
            blood,
            mana
        );
    }

    /// <summary>Updates the bars with the hit points and the skill cooldown of each hero.</summary>
    public void UpdateBars()
    {
        foreach (var (hero, _, shade, blood, mana) in heroes)
        {
            blood.Value = (float)(hero.curBlood / hero.startBlood);
            mana.Value = hero.SkillCharge ?? 0;
            shade.Active = hero.IsDead;
            mana.Active = !hero.IsDead;
        }
    }
}
