namespace Tolvane.QV.Pvp;

/// <summary>A card with a player's profile and team, which is shown before a fight.</summary>
sealed class PvpSideUI : Widget
{
    const float TeamWidth = 500;
    const float MaxTileSize = 122;

    public PvpSideUI(PvpProfile profile, PvpTeam team, Color color)
    {
        var side = Math.Min(MaxTileSize, TeamWidth / Math.Max(1, team.Fighters.Count) - 4);
        Add(
            new Panel
            {
                Padding = new(46, 40, 40, 56),
                Children =
                [
                    new Column
                    {
                        Gap = 22,
                        CrossAlign = null,
                        Children =
                        [
                            new Row
                            {
                                Gap = 36,
                                Grow = 1,
                                Children =
                                [
                                    profile.CreatePortrait(250),
                                    new Column
                                    {
                                        Gap = 14,
                                        CrossAlign = 0,
                                        Grow = 1,
                                        Children =
                                        [
                                            new Label(profile.Name, new(58, Palette.Brown))
                                            {
                                                IsLiteral = true,
                                                ShrinksToFit = true,
                                                Align = 0,
                                            },
                                            new Label($"ID {profile.Id}", Style.Soft) { IsLiteral = true, Align = 0 },
                                            new Row
                                            {
                                                Gap = 14,
                                                Children =
                                                [
                                                    profile.CreateFlag(74),
                                                    new Label(
                                                        profile.LeagueInfo.name,
                                                        new(40, profile.LeagueInfo.rankColor)
                                                    )
                                                    {
                                                        IsLiteral = true,
                                                    },
                                                ],
                                            },
                                        ],
                                    },
                                    new Image(profile.LeagueInfo.image, 230) { BlocksTouches = false, Height = null },
                                ],
                            },
                            new Row
                            {
                                Gap = 20,
                                Children =
                                [
                                    new ProgressBar(1)
                                    {
                                        Color = color,
                                        Icon = "noto:red-heart",
                                        Grow = 1,
                                        Height = 58,
                                        Margin = new(20, 0, 0, 0),
                                        Label = { Text = MPHelper.FormatGameMoney(team.HitPoints) },
                                    },
                                    new Row
                                    {
                                        Gap = 4,
                                        Children =
                                        [
                                            .. team.Fighters.Select(fighter => new FigureTile(
                                                fighter.Loadout.Hero.spritePath!,
                                                side: side
                                            )
                                            {
                                                Rarity = (Rarity)fighter.Loadout.Hero.gameItemType,
                                            }),
                                        ],
                                    },
                                ],
                            },
                        ],
                    },
                ],
            }
        );
    }
}
