namespace Tolvane.QV.Rewards;

/// <summary>Thanks the player for having learned all that, once. It comes again until the present is taken.</summary>
public sealed class PopupFinishTutorialUI : BasePopup
{
    const int LastLesson = 9;
    static readonly Stored<bool> given = Stored.Player("FinishTutorial", false);
    readonly Reward present = new Reward(BonusItems.BonusItemType.Coins, 10_000).AtLeast(wins: 1);
    bool claimed;

    public static void Register() =>
        Greetings.Register(
            GreetingRank.Lesson,
            static () => IsDue,
            static () => PopupManager.Open<PopupFinishTutorialUI>()
        );

    static bool IsDue =>
        !given.Value
        && Player is { Tutorial: >= LastLesson, readyTutorial: 0 }
        && CastleUpgrade.Castle is { level: > 1 }
        && CannonManager.GetInstance().listCannonDBModel.Count > 0
        && DevuriSaveGameManager.instance.listReSearchSkillModel.Count > 0;

    public override void OnBack() => ClaimAction();

    protected override Widget Build() =>
        new PopupFrame("home_well_done")
        {
            Body = new Column
            {
                Gap = 24,
                Children =
                [
                    new Label("finish_tutorial", Style.Large),
                    new ItemCell(Signs.Coins)
                    {
                        Amount = MPHelper.FormatGameMoney(present.Amount),
                        Rarity = Rarity.Legendary,
                    },
                ],
            },
            Buttons = [new PrimaryButton("claim") { Width = 384, Clicked = ClaimAction }],
        };

    public void ClaimAction()
    {
        if (claimed)
            return;
        claimed = given.Value = true;
        Close();
        Reward.GiveAndShow([present], CurrencySource.EndCampaign);
    }
}
