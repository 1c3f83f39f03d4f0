namespace Tolvane.QV.Modes;

/// <summary>
/// The popup that starts a fight in the boss event. It shows the tier and lets the player change the squad.
/// </summary>
public sealed class PopupSelectBossUI : BasePopup
{
    const int TiersShown = 5;

    readonly Stars _stars = new(total: TiersShown, size: 88);
    readonly Label hint = new("boss_siege_hint", Style.Body)
    {
        Values = [MPHelper.FormatDuration(GameConstant.bossPlayTime)],
    };
    readonly PriceButton btnPlay = new("boss_fight")
    {
        Kind = ButtonKind.Primary,
        Height = 144,
        TextSize = 56,
        Grow = 1,
    };
    readonly Label description = new("boss_siege_tier_des", Style.Soft) { ShrinksToFit = true };
    readonly SquadUI _squadUI;
    readonly PopupFrame frame;
    BossEventMode mode = new(1);

    public PopupSelectBossUI()
    {
        var teamButton = new IconButton("game:card-exchange", "home_team");
        var squad = SquadUI.Create();
        frame = new("", Close)
        {
            Body = new Column
            {
                Width = 792,
                Gap = Style.DefaultGap,
                Children = [_stars, description, squad, hint],
            },
            Buttons = [teamButton, btnPlay],
        };
        _squadUI = squad.GetRequired<SquadUI>();
        _squadUI.WidgetsHiddenWhileOpen = [_stars, description, hint, teamButton, btnPlay];
        _squadUI.btnClose = frame.CloseButton;
        teamButton.Clicked = _squadUI.ShowListHero;
        btnPlay.Clicked = Fight;
    }

    protected override Widget Build() => frame;

    /// <summary>
    /// Starts the fight. If the round may end first, the player has to confirm it, because the damage would not count.
    /// </summary>
    void Fight()
    {
        var secondsLeft = BossEventServerControl.GetInstance().CurrentPhase.SecondsLeft;
        if (secondsLeft > BossWaveManager.MaxFightSeconds)
            BattleMode.Start(mode);
        else
            MainController
                .GetInstance()
                .ShowPopupConfirm(
                    "",
                    Texts.Localize("boss_siege_late", MPHelper.FormatDuration((int)secondsLeft)),
                    "boss_fight",
                    () => BattleMode.Start(mode),
                    null,
                    "cancel",
                    icon: Icons.Time
                );
    }

    public override void OnBack()
    {
        if (!_squadUI.TryCloseList())
            base.OnBack();
    }

    /// <summary>Shows a tier, from 1.</summary>
    public void ShowPopupBoss(int bossTier)
    {
        mode = new(bossTier);
        frame.Ribbon.TitleLabel.Text = mode.Title;
        btnPlay.Prices = mode.Prices;
        _squadUI.Battle = mode;
        _stars.Filled = bossTier;
        description.Values = BossWaveManager.Tiers[bossTier - 1].DescriptionValues;
    }
}
