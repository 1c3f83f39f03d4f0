using System.Globalization;

namespace Tolvane.QV.Battle;

public sealed partial class PopupWinController
{
    readonly WinStars stars = new();
    readonly ResultLine result = new();
    readonly ProgressBar survival = new() { Icon = "noto:castle" };

    /// <summary>The condition for the next star, or a hint at the endless mode after the last stage.</summary>
    readonly Label goal = new("", Style.Soft);

    /// <summary>The cells of the rewards, in two rows. The first cell is for the coins.</summary>
    readonly BonusItemUI[] listItemEndGame =
    [
        .. Enumerable.Range(0, 8).Select(static _ => new BonusItemUI(side: 168) { ShowsName = true, Active = false }),
    ];
    readonly Badge lblBonusPercent = new("", "#3FA32C")
    {
        Radius = 24,
        Anchor = new(1, 0),
        Margin = new(0, -20, -24, 0),
        Active = false,
    };
    readonly Label lblBonus1St = new("", Style.OnPicture) { IsLiteral = true };
    readonly Label offer = new("", Style.OnPicture) { IsLiteral = true };
    readonly TextPill remaining = new();
    readonly ResearchSkilItemUI perk = new();
    readonly PointingHand handTutorialHome = CreateHomeHand();
    readonly VideoButton btnX2Coins;
    readonly Button bonusObj;
    readonly PriceButton btnNextStage = new("battle_next")
    {
        Kind = ButtonKind.Primary,
        Height = 144,
        Grow = 1,
    };
    readonly IconButton btnHome = new("game:house", "battle_home");
    PopupFrame page = null!;
    Widget rewardObj = null!;
    Widget buttonObj = null!;

    /// <summary>Creates the hand that points at the home button while a tutorial is due there. It is hidden.</summary>
    internal static PointingHand CreateHomeHand() =>
        new(150)
        {
            Anchor = new(0.5f, 0.5f),
            Position = new(88, 96),
            Active = false,
        };

    public PopupWinController()
    {
        btnX2Coins = new(AdsSource.End_Campaign_Gold, "battle_video_more")
        {
            Height = 120,
            TrailingItems = [new Image(Icons.Coins, 56), offer, remaining],
            Watched = ClaimX2Coins,
        };
        Parts<Node> scrap = [new Image(Icons.Scrap, 56), lblBonus1St];
        bonusObj = Player.IsVip
            ? new Button("battle_first_three") { TrailingItems = scrap, Clicked = ClaimX2Scrap }
            : new VideoButton(AdsSource.End_Campaign_Scrap, "battle_first_three")
            {
                TrailingItems = scrap,
                Watched = ClaimX2Scrap,
            };
        bonusObj.Height = 120;
        bonusObj.Active = false;
    }

    protected override Widget Build()
    {
        page = CreateFrame();
        page.Alpha = 0;
        page.IsTouchable = false;
        return new()
        {
            Anchor = new(0.5f, 0.5f),
            Margin = new(0, 260, 0, 0),
            Children = [WinStars.CreateLightRays(), page, stars],
        };
    }

    PopupFrame CreateFrame()
    {
        btnHome.Clicked = HomeAction;
        btnNextStage.Clicked = NextStageAction;
        btnNextStage.Prices = Stamina.BattlePrice;
        rewardObj = new Column
        {
            Gap = 32,
            CrossAlign = null,
            Alpha = 0,
            IsTouchable = false,
            Children =
            [
                new Column
                {
                    Gap = 12,
                    Children =
                    [
                        new Row
                        {
                            Gap = 32,
                            CrossAlign = 0,
                            Children = [AddBonusBadge(listItemEndGame[0]), .. listItemEndGame[1..4]],
                        },
                        new Row { Gap = 32, Children = [.. listItemEndGame[4..]] },
                    ],
                },
                bonusObj,
                btnX2Coins,
                perk,
            ],
        };
        buttonObj = new Row
        {
            Gap = Style.DefaultGap,
            Alpha = 0,
            IsTouchable = false,
            Children =
            [
                new Widget { Children = [btnHome, handTutorialHome] },
                RestartButton.Create(Stamina.BattlePrice, ReplayAction),
                btnNextStage,
            ],
        };
        return new("battle_won")
        {
            Body = new Column
            {
                Width = 792,
                Gap = 28,
                CrossAlign = null,
                Children = [result, survival, goal, rewardObj, buttonObj],
            },
        };
    }

    Widget AddBonusBadge(ItemCell cell) => new() { Children = [cell, lblBonusPercent] };

    void ShowResult()
    {
        result.Show();
        survival.Color = win.Stars switch
        {
            3 => Palette.Gold,
            2 => Palette.Green,
            _ => Palette.Red,
        };
        // After a narrow victory, "0%" would look like a defeat.
        survival.Label.Text =
            Texts.Localize("survival_rate")
            + " "
            + MPHelper.FormatGameMoney(Math.Max(1, win.CastleHealthPercent))
            + "%";
        var isLast = win.Level.StageId == StageId.Last;
        goal.Active = win.Stars < 3 || isLast;
        if (win.Stars == 1)
            goal.SetText("battle_second_star", StageWin.TwoStarRate);
        else if (win.Stars == 2)
            goal.SetText("battle_third_star", StageWin.ThreeStarRate);
        else
            goal.SetText("battle_endless_waits");
        ShowRemaining();
        btnX2Coins.IsInteractable = Device.HasNetwork && doublingsLeft.Value > 0;
        bonusObj.IsInteractable = Player.IsVip || Device.HasNetwork;
        btnNextStage.Active = !win.MustReturnHome;
        handTutorialHome.Active = win.MustReturnHome;
        heroToTrain =
            !win.MustReturnHome && StageId.IsEarlyGame
                ? Squad.Members.Where(HeroUpgrade.CanLevelUp).MinBy(HeroUpgrade.GetLevelPrice)
                : null;
        if (heroToTrain is not null)
        {
            btnHome.Text = "hero_train";
            btnHome.Picture.Icon = "game:upgrade";
        }
        else
            HomeEntries.UpdateBadge(isLast ? btnNextStage : btnHome, HomeSection.Gifts);
        // For new players, the badge also counts the notifications about their heroes. The button "Train" counts nothing
        // else.
        if (StageId.IsEarlyGame)
        {
            var waiting =
                HomeEntries.GetBadgeCount(HomeSection.Heroes)
                + (heroToTrain is null ? HomeEntries.GetBadgeCount(HomeSection.Gifts) : 0);
            if (waiting > 0)
                btnHome.BadgeText = Numbers.Format(waiting);
        }
        if (isLast)
            ShowCampaignEnd();
    }

    /// <summary>
    /// Shows that the player has completed the campaign. The button for the next stage now leads to the home screen.
    /// </summary>
    void ShowCampaignEnd()
    {
        page.Ribbon.TitleLabel.Text = "battle_all_won";
        btnNextStage.Text = "battle_home";
        btnNextStage.Prices = [];
        btnHome.Parent!.Active = false;
    }

    void ShowRewards()
    {
        foreach (var (cell, reward) in listItemEndGame.Zip(win.Rewards))
        {
            cell.Active = true;
            cell.Show(reward);
        }
        lblBonusPercent.Active = win.Payout.CoinBonusPercent > 0;
        lblBonusPercent.Text = string.Create(CultureInfo.InvariantCulture, $"+{win.Payout.CoinBonusPercent}%");
        offer.Text = MPHelper.FormatGameMoney(win.Payout.Coins);
        lblBonus1St.Text = MPHelper.FormatGameMoney(win.Payout.StarScrap);
        // The offer of more scrap replaces the offer of more coins.
        bonusObj.Active = win.Payout.StarScrap > 0;
        btnX2Coins.Active = win.Payout.StarScrap <= 0;
        perk.Show(ReSearchSkillType.Gold);
    }

    /// <summary>Fades in the page with the result. Then the bar fills up to the castle's remaining health.</summary>
    void ShowPage()
    {
        FadeIn(page);
        page.UniformScale = 0.8f;
        page.ScaleTo(1, Style.OpenSeconds)
            .Eased(Ease.OutBack)
            .Then(() => survival.Value = win.CastleHealthPercent / 100);
    }

    /// <summary>Fades in a hidden section of the popup and makes its buttons touchable.</summary>
    static void FadeIn(Widget section)
    {
        section.IsTouchable = true;
        section.FadeTo(1, Style.FillSeconds);
    }

    void ShowRemaining() => remaining.Label.Text = Texts.Localize("remain", doublingsLeft.Value);

    IEnumerator<Wait> ShowCells()
    {
        foreach (var cell in listItemEndGame)
            cell.UniformScale = 0;
        foreach (var cell in listItemEndGame.Where(static cell => cell.Active).ToArray())
        {
            cell.ScaleTo(1, Style.OpenSeconds).Eased(Ease.OutBack);
            yield return Wait.Seconds(0.1);
        }
        yield return Wait.Seconds(0.3);
    }
}
