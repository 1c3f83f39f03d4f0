namespace Tolvane.QV.Battle;

public sealed partial class GamePlayController
{
    /// <summary>The last enemy is seen to fall, and its coin to arrive, before the rewards open.</summary>
    const double LastFall = 1.2;

    /// <summary>The last enemy or the castle has fallen, though it may still be played on for a moment.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>Nobody is left to beat.</summary>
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
            // Nothing takes the victory back now.
            gameStatus = GameStatus.Idle;
            CastleIngameController.GetInstance()?.EndFight(won: true);
            Delay(Math.Max(LastFall, (WaveManager.Current?.BossDeathEnd ?? 0) - Time.Now), ShowPopupWin);
        });
    }

    public void ShowPopupWin()
    {
        gameStatus = GameStatus.Win;
        ResetSpeed();
        CastleIngameController.GetInstance()?.ResetWarningImage();
        CastleIngameController.GetInstance()?.EndFight(won: true);
        BgSoundManager.Instance.StepBack();
        mode.ShowWin();
    }

    /// <summary>The defenders have fallen: everybody stops where he is.</summary>
    public void Lose()
    {
        gameStatus = GameStatus.GameOver;
        IsDecided = true;
        CastleIngameController.GetInstance()?.EndFight(won: false);
        ResetSpeed();
        BgSoundManager.Instance.StepBack();
        mode.ShowLoss();
        WaveManager.Current?.OnGameOver();
    }
}
