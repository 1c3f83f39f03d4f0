namespace Tolvane.QV.Pvp;

/// <summary>The popup with details about an opponent: rank, league, heroes with their equipment, and perks.</summary>
public sealed class PvpPopupFindOpponentUI : BasePopup
{
    const double FadeSeconds = 0.25;
    const int PerksInRow = 6;
    const float ItemSide = 120;

    readonly Column sections = new() { Gap = Style.DefaultGap, CrossAlign = null };

    protected override Widget Build() => new PopupFrame("pvp_rival", Close) { Body = sections };

    /// <summary>Fills the popup with the details of an opponent.</summary>
    internal void SetOpponentData(PvpOpponentDataModel opponent)
    {
        var profile = PvpProfile.Create(opponent);
        sections.Add(
            new Row
            {
                Gap = 24,
                Children =
                [
                    profile.CreatePortrait(170),
                    new Column
                    {
                        Gap = 6,
                        CrossAlign = 0,
                        Grow = 1,
                        Children =
                        [
                            new Label(opponent.name, Style.Large)
                            {
                                IsLiteral = true,
                                ShrinksToFit = true,
                                Align = 0,
                            },
                            new Label($"ID {opponent.id}", Style.Soft) { IsLiteral = true },
                            profile.CreateFlag(60),
                        ],
                    },
                    new Column
                    {
                        Gap = 2,
                        Children =
                        [
                            new Image(profile.LeagueInfo.image, 150) { BlocksTouches = false, Height = null },
                            new Label(profile.LeagueInfo.name, Style.Body with { Color = profile.LeagueInfo.rankColor })
                            {
                                IsLiteral = true,
                            },
                            new Label("pvp_place", Style.Soft) { Values = [opponent.rankPlace] },
                        ],
                    },
                ],
            }
        );
        sections.Add(
            new Column
            {
                Gap = 12,
                CrossAlign = null,
                Children =
                [
                    .. CreateFighterRows([.. opponent.Team.Fighters.Select(static fighter => fighter.Loadout)]),
                ],
            }
        );
        if (opponent.Team.Fighters[0].Loadout.Perks.listReSearchSkillModel is { Count: > 0 } perks)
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
                new GroupBox
                {
                    Children =
                    [
                        new Column
                        {
                            Gap = 12,
                            CrossAlign = 0,
                            Children = [new Label("pvp_research", Style.Body), cells],
                        },
                    ],
                }
            );
        }
        Run(ShowOpponentData());
    }

    /// <summary>Fades in the sections one after the other.</summary>
    IEnumerator<Wait> ShowOpponentData()
    {
        foreach (var section in sections.ChildNodes)
            section.Alpha = 0;
        foreach (var section in sections.ChildNodes.ToArray())
        {
            section.FadeTo(1, (float)FadeSeconds).InRealTime();
            yield return Wait.RealSeconds(FadeSeconds);
        }
    }

    /// <summary>
    /// Returns the rows of tiles for a team. The first row contains the heroes. Another row follows for each type of
    /// equipment that at least one hero has.
    /// </summary>
    static IEnumerable<Grid> CreateFighterRows(Loadout[] team)
    {
        var side = Math.Min(168, 700f / team.Length);
        yield return CreateRow(
            team.Select(loadout => new FigureTile(loadout.Hero.spritePath!, loadout.Hero.name, loadout.Hero.level, side)
            {
                Rarity = (Rarity)loadout.Hero.gameItemType,
            })
        );
        foreach (var type in (ItemType[])[ItemType.Weapon, ItemType.Armor, ItemType.Artifact])
            if (team.Any(loadout => FindEquipped(loadout, type) is not null))
                yield return CreateRow(team.Select(loadout => CreateItemCell(loadout, type)));
    }

    static Grid CreateRow(IEnumerable<ItemCell> cells)
    {
        ItemCell[] all = [.. cells];
        return new()
        {
            Columns = all.Length,
            Gap = 20,
            StretchesCells = true,
            Children = [.. all],
        };
    }

    static ItemModel? FindEquipped(Loadout loadout, ItemType type) =>
        Array.Find(loadout.Items, item => item.itemType == type);

    static ItemCell CreateItemCell(Loadout loadout, ItemType type) =>
        FindEquipped(loadout, type) is { } item
            ? new(item.sprItem, ItemSide)
            {
                Rarity = (Rarity)item.gameItemType,
                HasDiagonalIcon = type == ItemType.Weapon,
                Level = item.level,
                StarCount = item.evolutionLevel,
            }
            : new(side: ItemSide)
            {
                PlaceholderIcon = GameAssetDataManager
                    .GetInstance()
                    .itemSlotSprAssetData.GetSpirte(loadout.Hero.characterTypes, type)!,
            };
}
