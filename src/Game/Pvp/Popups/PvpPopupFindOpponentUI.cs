namespace Tolvane.QV.Pvp;

/// <summary>All about a rival: place, heroes with all that they wear, perks.</summary>
public sealed class PvpPopupFindOpponentUI : BasePopup
{
    const double Step = 0.25;
    const int PerksInRow = 6;
    const float ItemSide = 120;

    readonly Column sections = new() { Gap = Style.Gap, Across = null };

    protected override Widget Build() => new PopupFrame("pvp_rival", Close) { Body = sections };

    internal void SetOpponentData(PvpOpponentDataModel rival)
    {
        var face = PvpFace.Of(rival);
        sections.Add(
            new Row
            {
                Gap = 24,
                Children =
                [
                    face.Picture(170),
                    new Column
                    {
                        Gap = 6,
                        Across = 0,
                        Grow = 1,
                        Children =
                        [
                            new Label(rival.name, Style.Large)
                            {
                                Literal = true,
                                Fits = true,
                                Align = 0,
                            },
                            new Label($"ID {rival.id}", Style.Soft) { Literal = true },
                            face.Flag(60),
                        ],
                    },
                    new Column
                    {
                        Gap = 2,
                        Children =
                        [
                            new Image(face.Rank.image, 150) { Solid = false, Height = null },
                            new Label(face.Rank.name, Style.Body with { Color = face.Rank.rankColor })
                            {
                                Literal = true,
                            },
                            new Label("pvp_place", Style.Soft) { Values = [rival.rankPlace] },
                        ],
                    },
                ],
            }
        );
        sections.Add(
            new Column
            {
                Gap = 12,
                Across = null,
                Children = [.. Fighters([.. rival.Team.Fighters.Select(static one => one.Loadout)])],
            }
        );
        if (rival.Team.Fighters[0].Loadout.Perks.listReSearchSkillModel is { Count: > 0 } perks)
        {
            var cells = new Grid
            {
                Columns = PerksInRow,
                Gap = 12,
                Children =
                [
                    .. perks.Select(static perk => new ItemCell(perk.sprItem, 104)
                    {
                        Rarity = Rarity.Epic,
                        Level = perk.curLevel,
                    }),
                ],
            };
            sections.Add(
                new Well
                {
                    Children =
                    [
                        new Column
                        {
                            Gap = 12,
                            Across = 0,
                            Children = [new Label("pvp_research", Style.Body), cells],
                        },
                    ],
                }
            );
        }
        Run(ShowOpponentData());
    }

    /// <summary>One part after the other.</summary>
    IEnumerator<Wait> ShowOpponentData()
    {
        foreach (var section in sections.All)
            section.Alpha = 0;
        foreach (var section in sections.All.ToArray())
        {
            section.FadeTo(1, (float)Step).RealTime();
            yield return Wait.Real(Step);
        }
    }

    /// <summary>A line of heroes, and one for each kind of item that any of them has.</summary>
    static IEnumerable<Grid> Fighters(Loadout[] team)
    {
        var side = Math.Min(168, 700f / team.Length);
        yield return Line(
            team.Select(one => new FigureTile(one.Hero.spritePath!, one.Hero.name, one.Hero.level, side)
            {
                Rarity = (Rarity)one.Hero.gameItemType,
            })
        );
        foreach (var type in (ItemType[])[ItemType.Weapon, ItemType.Armor, ItemType.Artifact])
            if (team.Any(one => Worn(one, type) is not null))
                yield return Line(team.Select(one => ItemPvpCell(one, type)));
    }

    static Grid Line(IEnumerable<ItemCell> cells)
    {
        ItemCell[] all = [.. cells];
        return new()
        {
            Columns = all.Length,
            Gap = 20,
            Fills = true,
            Children = [.. all],
        };
    }

    static ItemModel? Worn(Loadout one, ItemType type) => Array.Find(one.Items, item => item.itemType == type);

    static ItemCell ItemPvpCell(Loadout one, ItemType type) =>
        Worn(one, type) is { } item
            ? new(item.sprItem, ItemSide)
            {
                Rarity = (Rarity)item.gameItemType,
                Slanted = type == ItemType.Weapon,
                Level = item.level,
                Stars = item.evolutionLevel,
            }
            : new(side: ItemSide)
            {
                Missing = GameAssetDataManager
                    .GetInstance()
                    .itemSlotSprAssetData.GetSpirte(one.Hero.characterTypes, type)!,
            };
}
