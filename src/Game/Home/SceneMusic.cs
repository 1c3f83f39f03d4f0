namespace Tolvane.QV.Home;

/// <summary>Selects the music for each scene.</summary>
public static class SceneMusic
{
    public static void Register()
    {
        BgSoundManager.GetTracks = GetTunes;
        // A festival may begin or end while the home screen is open.
        NewDay.AddStartAction(
            "music",
            static () =>
            {
                if (HomeController.instance is not null)
                    SoundManager.GetInstance().PlayBackgroundMusicOutGame();
            }
        );
    }

    static string[] GetTunes(string scene) =>
        scene switch
        {
            // A new player goes directly from the title to the first battle, so the same music continues.
            SplashController.Scene or "TutorialScene" => ["title"],
            GameDataManager.HomeScene => [Festival.Active?.Music ?? "home"],
            BossSceneControl.Scene or BossHunterMode.HuntScene or BossEventMode.EventScene => ["boss"],
            GameDataManager.EndlessScene => ["endless"],
            GameDataManager.PVPScene => ["pvp"],
            _ => HasBossAppeared ? ["boss"] : ["battle-1", "battle-2"],
        };

    /// <summary>
    /// Whether a boss has appeared in the current battle. Stays true after the boss has died, so that the boss music
    /// plays until the battle ends.
    /// </summary>
    static bool HasBossAppeared =>
        GamePlayController.instance is { gameStatus: not GameStatus.GameOver }
        && WaveManager.Current is { Boss: not null } or { BossDeathEndTime: > 0 };
}
