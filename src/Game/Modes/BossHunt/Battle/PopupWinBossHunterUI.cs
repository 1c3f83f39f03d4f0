using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Modes;

/// <summary>
/// The popup after a successful boss hunt. It shows the rewards, and the player can double the coins with a video.
/// </summary>
public sealed class PopupWinBossHunterUI : BasePopup
{
    const double SecondsBeforeRewards = 1.2;

    readonly Widget bossPicture = new()
    {
        Anchor = new(0.5f, 0),
        Width = 1,
        Height = 1,
        Margin = new(0, 70, 0, 0),
        IsTouchable = false,
        UniformScale = 0,
    };
    readonly ResultLine result = new();
    readonly Row itemCoins = new() { Gap = 40 };
    readonly Row prizeItems = new() { Gap = 40 };
    readonly Column prize;
    readonly Label lblRank = new("", Style.Large);
    readonly Label btnUnlockMode = new("boss_new_level", Style.Large with { Color = Palette.Good });
    readonly Label offer = new("", Style.OnPicture) { IsLiteral = true };
    readonly VideoButton btnX2Coins;
    readonly PopupFrame frame;
    BossHuntResult hunt = null!;

    public PopupWinBossHunterUI()
    {
        btnX2Coins = new(AdsSource.Boss_Hunter, "battle_video_more")
        {
            Height = 120,
            TrailingItems = [new Image(Icons.Coins, 56), offer],
            Watched = X2GoldAction,
        };
        prize = new() { Gap = 12, Children = [new Label("boss_extra", Style.Soft), prizeItems] };
        frame = new("")
        {
            Alpha = 0,
            IsTouchable = false,
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children = [result, lblRank, itemCoins, prize, btnUnlockMode, btnX2Coins],
            },
            Buttons =
            [
                new PrimaryButton("battle_continue")
                {
                    Height = 144,
                    Grow = 1,
                    Clicked = HomeAction,
                },
            ],
        };
    }

    public override void OnBack() => HomeAction();

    protected override Widget Build() =>
        new()
        {
            Anchor = new(0.5f, 0.5f),
            Margin = new(0, 260, 0, 0),
            Children = [WinStars.CreateLightRays(), bossPicture, frame],
        };

    /// <summary>Shows the rewards as soon as they have been saved.</summary>
    public void ShowPopupWin(BossHuntResult huntResult)
    {
        hunt = huntResult;
        frame.Ribbon.TitleLabel.Text = Texts.Localize("boss_down", Texts.Localize(huntResult.Boss.bossName));
        bossPicture.Add(new DefeatedBossView(EnemyTemplates.FindFigureName(huntResult.Boss.bossID)!));
        lblRank.Text = WinRank.GetPraise(huntResult.Score);
        result.Show();
        foreach (var reward in huntResult.Rewards)
            itemCoins.Add(new BonusItemUI(reward, 168) { Caption = reward.Name });
        foreach (var reward in huntResult.BonusRewards)
            prizeItems.Add(new BonusItemUI(reward, 168) { Caption = reward.Name });
        prize.Active = huntResult.BonusRewards.Count > 0;
        btnUnlockMode.Active = huntResult.UnlockedLevel > 0;
        btnUnlockMode.Values = [huntResult.UnlockedLevel];
        offer.Text = MPHelper.FormatGameMoney(huntResult.Coins);
        btnX2Coins.Active = huntResult.Coins > 0 && Device.HasNetwork;
        SoundManager.PlaySound(SoundManager.YouWin);
        SaveFolder.RunAfterSave(() => Run(ShowRewards()));
    }

    IEnumerator<Wait> ShowRewards()
    {
        bossPicture.ScaleTo(1, Style.OpenSeconds).Eased(Ease.OutBack);
        SoundManager.PlaySound("star_explore");
        yield return Wait.Seconds(SecondsBeforeRewards);
        frame.IsTouchable = true;
        frame.FadeTo(1, Style.FillSeconds);
    }

    /// <summary>Pays the coins a second time. Called when the player has watched the video.</summary>
    public void X2GoldAction()
    {
        UserDetailManager.DoubledWins.Value++;
        btnX2Coins.Active = false;
        Reward.Give([new(Kind.Coins, hunt.Coins)], CurrencySource.AdsEndGame);
        ((BonusItemUI)itemCoins.ChildNodes[0]).Amount = MPHelper.FormatGameMoney(2 * hunt.Coins);
        SoundManager.PlaySound(SoundManager.CollectReward);
    }

    /// <summary>Returns to the page on which the player selects a boss.</summary>
    public void HomeAction() => GamePlayController.instance?.HomeScene();
}
