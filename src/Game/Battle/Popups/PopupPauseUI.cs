namespace Tolvane.QV.Battle;

/// <summary>The pause menu of a battle. It shows the progress and lets the player continue, restart or leave.</summary>
public sealed class PopupPauseUI : BasePopup
{
    readonly Label place = new("", Style.Large);
    readonly ProgressBar waves = new() { Icon = "noto:skull" };
    readonly ProgressBar castle = new() { Icon = "noto:castle", Color = Style.HealthColor };

    /// <summary>The coins that the player gets even after leaving the battle.</summary>
    readonly Label earned = new("battle_earned", Style.Soft);

    readonly Button restartButton = RestartButton.Create(
        BattleMode.Current.RestartPrices,
        static () => GamePlayController.instance?.ReplayGame()
    );

    protected override Widget Build() =>
        new PopupFrame("battle_pause")
        {
            Body = new Column
            {
                Gap = 42,
                CrossAlign = null,
                Children = [place, waves, castle, earned, PerkPage.Create()],
            },
            Buttons =
            [
                new IconButton("game:house", "battle_home")
                {
                    Active = BattleMode.Current.ExitSceneName != Game.SplashScene,
                    Clicked = GoHome,
                },
                restartButton,
                new PrimaryButton("battle_continue")
                {
                    Height = 144,
                    Grow = 1,
                    Clicked = Close,
                },
            ],
        };

    static void GoHome()
    {
        if (BattleMode.Current.LeavingWarningKey is not { } warning)
            Leave();
        else
            MainController
                .GetInstance()
                .ShowPopupConfirm("battle_home", warning, "quit_no", null, Leave, "quit_yes", icon: "noto:door");
    }

    static void Leave() => GamePlayController.instance?.HomeScene();

    protected override void OnEnable()
    {
        restartButton.Active = BattleMode.Current.CanRestart;
        (place.Text, place.Values) = BattleMode.Current.Location;
        // The number of waves is unknown before all heroes have taken their positions.
        waves.Active = WaveManager.Current is not null;
        (waves.Label.Text, waves.Label.Values, waves.Value) = BattleMode.Current.Progress;
        var coins = BattleMode.Current.DefeatPayout;
        earned.Active = coins > 0;
        earned.Values = [MPHelper.FormatGameMoney(coins)];
        if (CastleIngameController.GetInstance() is not { } wall)
            return;
        // The castle has no health before its heroes have taken their positions.
        castle.Active = wall.blood > 0;
        castle.Value = wall.GetBloodPecent() / 100;
        castle.Label.Text = "battle_castle";
        castle.Label.Values = [wall.FormatHealth(wall.curBlood), wall.FormatHealth(wall.blood)];
    }
}
