namespace Tolvane.QV.Battle;

public sealed partial class GamePlayController
{
    /// <summary>
    /// The minimum delay in seconds before the victory popup. It lets the player see the last enemy fall.
    /// </summary>
    const double MinVictoryDelay = 1.2;

    /// <summary>Whether the battle is won or lost. It may continue for a moment in slow motion.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>
    /// Ends the battle as a victory. The battle mode pays out the rewards at once, and the victory popup opens after a
    /// short slow motion. Does nothing if the battle is already decided.
    /// </summary>
    public void Win()
    {
        if (IsDecided)
            return;
        IsDecided = true;
        mode.OnWin();
        DoSlowMotion(() =>
        {
            if (gameStatus == GameStatus.GameOver)
                return;
            // From here on, nothing can turn the victory into a defeat.
            gameStatus = GameStatus.Idle;
            CastleIngameController.GetInstance()?.EndFight(isVictory: true);
            Delay(
                Math.Max(MinVictoryDelay, (WaveManager.Current?.BossDeathEndTime ?? 0) - Time.GameSeconds),
                ShowPopupWin
            );
        });
    }

    /// <summary>Stops the heroes, resets the speed of the game and opens the victory popup.</summary>
    public void ShowPopupWin()
    {
        gameStatus = GameStatus.Win;
        ResetSpeed();
        CastleIngameController.GetInstance()?.ResetWarningImage();
        CastleIngameController.GetInstance()?.EndFight(isVictory: true);
        BgSoundManager.Instance.LowerVolume();
        mode.ShowVictoryPopup();
    }

    /// <summary>
    /// Ends the battle as a defeat. Pays the coins for it at once, stops all fighters and opens the defeat popup.
    /// </summary>
    public void Lose()
    {
        gameStatus = GameStatus.GameOver;
        IsDecided = true;
        PayOutDefeat();
        mode.OnLose();
        CastleIngameController.GetInstance()?.EndFight(isVictory: false);
        ResetSpeed();
        BgSoundManager.Instance.LowerVolume();
        mode.ShowDefeatPopup();
        WaveManager.Current?.OnGameOver();
    }

    /// <summary>Pays the player the coins for a battle that ends without a victory.</summary>
    void PayOutDefeat()
    {
        if (mode.DefeatPayout is not (> 0 and var coins))
            return;
        Reward.Give([new(BonusItems.BonusItemType.Coins, coins)], CurrencySource.LoseCampaign);
        PlayerManager.GetInstance().SaveGameStats();
    }
}
