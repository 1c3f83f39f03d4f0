namespace Tolvane.QV.Modes;

/// <summary>The last step before the bosses: the tier, and who goes.</summary>
public sealed class PopupSelectBossUI : BasePopup
{
    const int TiersShown = 5;

    readonly Stars _stars = new(of: TiersShown, size: 88);
    readonly Label hint = new("boss_siege_hint", Style.Body)
    {
        Values = [MPHelper.Duration(GameConstant.bossPlayTime)],
    };
    readonly PriceButton btnPlay = new("boss_fight")
    {
        Kind = ButtonKind.Primary,
        Height = 144,
        LetterSize = 56,
        Grow = 1,
    };
    readonly Label about = new("boss_siege_tier_des", Style.Soft) { Fits = true };
    readonly SquadUI _squadUI;
    readonly PopupFrame frame;
    BossEventMode mode = new(1);

    public PopupSelectBossUI()
    {
        var team = new IconButton("game:card-exchange", "home_team");
        var squad = SquadUI.Template();
        frame = new("", Close)
        {
            Body = new Column
            {
                Width = 792,
                Gap = Style.Gap,
                Children = [_stars, about, squad, hint],
            },
            Buttons = [team, btnPlay],
        };
        _squadUI = squad.Need<SquadUI>();
        _squadUI.Beside = [_stars, about, hint, team, btnPlay];
        _squadUI.btnClose = frame.Close;
        team.Clicked = _squadUI.ShowListHero;
        btnPlay.Clicked = Fight;
    }

    protected override Widget Build() => frame;

    /// <summary>Damage counts when the fight is over, and then its round may be, too.</summary>
    void Fight()
    {
        var left = BossEventServerControl.GetInstance().Now.Left;
        if (left > BossWaveManager.Longest)
            BattleMode.Start(mode);
        else
            MainController
                .GetInstance()
                .ShowPopupConfirm(
                    "",
                    Texts.Of("boss_siege_late", MPHelper.Duration((int)left)),
                    "boss_fight",
                    () => BattleMode.Start(mode),
                    null,
                    "cancel",
                    about: Signs.Time
                );
    }

    public override void OnBack()
    {
        if (!_squadUI.Back())
            base.OnBack();
    }

    public void ShowPopupBoss(int bossTier)
    {
        mode = new(bossTier);
        frame.Ribbon.Title.Text = mode.Title;
        btnPlay.Prices = mode.Prices;
        _squadUI.Battle = mode;
        _stars.Full = bossTier;
        about.Values = BossWaveManager.Tiers[bossTier - 1].Facts;
    }
}
