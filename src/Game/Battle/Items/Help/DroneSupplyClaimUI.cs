namespace Tolvane.QV.Battle;

/// <summary>
/// The popup of the help drone. If the player watches a video, the player gets three rewards and the castle regains half
/// of its health.
/// </summary>
public sealed class DroneSupplyClaimUI : BasePopup
{
    const int RepairPercent = 50;

    readonly IReadOnlyList<Reward> prizes = [.. Reward.Merge(AirDropManager.GetDroneAirDrop().Select(Reward.From))];
    readonly VideoButton btnAds = new(AdsSource.Claim_Drone, "airdrop_take_all") { Height = 128, Grow = 1 };

    public DroneSupplyClaimUI() => btnAds.Watched = ClaimExtraItem;

    protected override Widget Build() =>
        new PopupFrame("drone_title", Close)
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Children =
                [
                    new Row
                    {
                        Gap = 24,
                        Children =
                        [
                            new Image("flyers/drone-heart", 190) { BlocksTouches = false },
                            new Label("drone_help", Style.Body)
                            {
                                Grow = 1,
                                Align = 0,
                                Values = [RepairPercent],
                            },
                        ],
                    },
                    new Row
                    {
                        Gap = Style.DefaultGap,
                        Children = Parts.Create<Node>([.. BonusItemUI.CreateCells(prizes, 196, showsNames: true)]),
                    },
                ],
            },
            Buttons =
            [
                new Button("close")
                {
                    Height = 128,
                    Width = 250,
                    Clicked = Close,
                },
                btnAds,
            ],
        };

    void ClaimExtraItem()
    {
        Reward.Give(prizes, CurrencySource.Drone);
        InGameSkillManager.instance?.HealthCastle(RepairPercent);
        Close();
    }
}
