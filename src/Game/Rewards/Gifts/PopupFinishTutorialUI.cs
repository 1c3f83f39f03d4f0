namespace Tolvane.QV.Rewards;

/// <summary>
/// The popup with a one-time gift for finishing the tutorials. It opens on the home screen until the player claims the
/// gift.
/// </summary>
public sealed class PopupFinishTutorialUI : BasePopup
{
    const int LastLesson = 9;
    static readonly Stored<bool> wasGiven = Stored.ForPlayer("FinishTutorial", false);
    readonly Reward gift = new Reward(BonusItems.BonusItemType.Coins, 10_000).WorthAtLeast(wins: 1);
    bool claimed;

    public static void Register() =>
        HomePrompts.Register(
            HomePromptPriority.Lesson,
            static () => IsDue,
            static () => PopupManager.Open<PopupFinishTutorialUI>()
        );

    static bool IsDue =>
        !wasGiven.Value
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
                    new ItemCell(Icons.Coins)
                    {
                        Amount = MPHelper.FormatGameMoney(gift.Amount),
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
        claimed = wasGiven.Value = true;
        Close();
        Reward.GiveAndShow([gift], CurrencySource.EndCampaign);
    }
}
