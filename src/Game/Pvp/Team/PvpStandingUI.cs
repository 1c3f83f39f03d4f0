namespace Tolvane.QV.Pvp;

/// <summary>What the player has reached in the arena: his league, the way to the next one, and his pets.</summary>
sealed class PvpStandingUI : Widget
{
    const float Badge = 142;
    const float Pet = 130;
    const float Pets = 380;

    public PvpStandingUI(PvpUserModel user)
    {
        var league = PvpLeagueManager.getLeagueById(user.league);
        var pets = PvpPetManager.GetInstance().listPvpPetModel;
        var points = new ProgressBar(league.Share(user.point))
        {
            Text = { Text = $"{MPHelper.Whole(user.point)} / {MPHelper.Whole(league.Top)}" },
        };
        Add(
            new Row
            {
                Gap = 20,
                Children =
                [
                    new Image(league.image, Badge) { Solid = false, Height = null },
                    new Column
                    {
                        Gap = 12,
                        Across = null,
                        Grow = 1,
                        Children =
                        [
                            new Label(league.name, Style.Large with { Color = league.rankColor })
                            {
                                Literal = true,
                                Align = 0,
                            },
                            points,
                        ],
                    },
                    .. pets.Select(pet => new Image(
                        GameAssetDataManager.GetInstance().pvpBotSpriteAssetData.GetSprite(Numbers.Of(pet.id))!,
                        Math.Min(Pet, Pets / pets.Count)
                    )
                    {
                        Solid = false,
                    }),
                ],
            }
        );
    }
}
