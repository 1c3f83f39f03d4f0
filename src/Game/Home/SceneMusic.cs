namespace Tolvane.QV.Home;

/// <summary>Which music belongs where and when.</summary>
public static class SceneMusic
{
    public static void Register() => BgSoundManager.GetTunes = GetTunes;

    static string[] GetTunes(string scene) =>
        scene switch
        {
            // A new player comes from the title straight into his first fight, and the tune goes with him.
            SplashController.Scene or "TutorialScene" => ["title"],
            GameDataManager.HomeScene => [SeasonTune],
            BossSceneControl.Scene or BossHunterMode.HuntScene or BossEventMode.EventScene => ["boss"],
            GameDataManager.EndlessScene => ["endless"],
            GameDataManager.PVPScene => ["pvp"],
            _ => IsBossFight ? ["boss"] : ["battle-1", "battle-2"],
        };

    /// <summary>From a boss's coming until the fight ends, however many fall meanwhile. The next try begins without him.</summary>
    static bool IsBossFight =>
        GamePlayController.instance is { gameStatus: not GameStatus.GameOver }
        && WaveManager.Current is { Boss: not null } or { BossDeathEnd: > 0 };

    static string SeasonTune =>
        Festival.Active == Festival.Halloween ? "home-halloween"
        : Festival.Active == Festival.Christmas ? "home-christmas"
        : "home";
}
