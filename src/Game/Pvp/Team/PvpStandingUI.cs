namespace Tolvane.QV.Pvp;

/// <summary>Shows the player's league, the points towards the next league, and the pets.</summary>
sealed class PvpStandingUI : Widget
{
    const float BadgeSize = 142;
    const float MaxPetSize = 130;
    const float PetsWidth = 380;

    public PvpStandingUI(PvpUserModel user)
    {
        var league = PvpLeagueManager.getLeagueById(user.league);
        var pets = PvpPetManager.GetInstance().listPvpPetModel;
        var points = new ProgressBar(league.GetProgress(user.point))
        {
            Label = { Text = league.FormatPoints(user.point) },
        };
        Add(
            new Row
            {
                Gap = 20,
                Children =
                [
                    new Image(league.image, BadgeSize) { BlocksTouches = false, Height = null },
                    new Column
                    {
                        Gap = 12,
                        CrossAlign = null,
                        Grow = 1,
                        Children =
                        [
                            new Label(league.name, Style.Large with { Color = league.rankColor })
                            {
                                IsLiteral = true,
                                Align = 0,
                            },
                            points,
                        ],
                    },
                    .. pets.Select(pet => new Image(
                        GameAssetDataManager.GetInstance().pvpBotSpriteAssetData.GetSprite(Numbers.Format(pet.id))!,
                        Math.Min(MaxPetSize, PetsWidth / pets.Count)
                    )
                    {
                        BlocksTouches = false,
                    }),
                ],
            }
        );
    }
}
