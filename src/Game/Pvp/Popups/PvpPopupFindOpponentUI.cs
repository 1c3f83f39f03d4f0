namespace Tolvane.QV.Pvp;

/// <summary>All about a rival: place, heroes with their weapons, perks.</summary>
public sealed class PvpPopupFindOpponentUI : BasePopup
{
    const double Step = 0.25;
    const int PerksInRow = 6;

    readonly Column sections = new() { Gap = Style.Gap, Across = null };

    protected override Widget Build() => new PopupFrame("pvp_rival", Close) { Body = sections };

    internal void SetOpponentData(PvpOpponentDataModel rival)
    {
        var face = PvpFace.Of(rival);
        sections.Add(new Row
        {
            Gap = 24,
            Children =
            [
                face.Picture(170),
                new Column { Gap = 6, Across = 0, Grow = 1, Children = [new Label(rival.name, Style.Large) { Literal = true, Fits = true, Align = 0 }, new Label($"ID {rival.id}", Style.Soft) { Literal = true }, face.Flag(60)] },
                new Column { Gap = 2, Children = [new Image(face.Rank.image, 150) { Solid = false, Height = null }, new Label(face.Rank.name, Style.Body with { Color = face.Rank.rankColor }) { Literal = true }, new Label("pvp_place", Style.Soft) { Values = [rival.rankPlace] }] },
            ],
        });
        sections.Add(new Grid { Columns = 4, Gap = 28, GapDown = 20, Children = [.. rival.Team.Fighters.Select(static one => HeroPvpCell(one.Loadout))] });
        if (rival.Team.Fighters[0].Loadout.Perks.listReSearchSkillModel is { Count: > 0 } perks)
        {
            var cells = new Grid { Columns = PerksInRow, Gap = 12, Children = [.. perks.Select(static perk => new ItemCell(perk.sprItem, 104) { Rarity = Rarity.Epic, Level = perk.curLevel })] };
            sections.Add(new Well { Children = [new Column { Gap = 12, Across = 0, Children = [new Label("pvp_research", Style.Body), cells] }] });
        }
        Run(ShowOpponentData());
    }

    /// <summary>One part after the other.</summary>
    IEnumerator<Wait> ShowOpponentData()
    {
        foreach (var section in sections.All) section.Alpha = 0;
        foreach (var section in sections.All.ToArray())
        {
            section.FadeTo(1, (float)Step).RealTime();
            yield return Wait.Real(Step);
        }
    }

    static Column HeroPvpCell(Loadout loadout)
    {
        var (hero, weapon) = (loadout.Hero, loadout.Items[0]);
        return new()
        {
            Gap = 8,
            Children =
            [
                new FigureTile(hero.spritePath!, hero.name, hero.level) { Rarity = (Rarity)hero.gameItemType },
                new ItemCell(weapon.sprItem, 130) { Rarity = (Rarity)weapon.gameItemType, Slanted = true, Level = weapon.level, Stars = weapon.evolutionLevel },
            ],
        };
    }
}
