namespace Tolvane.QV.Home;

/// <summary>Which music belongs where and when.</summary>
public static class Tunes
{
    public static void Register() => BgSoundManager.TunesOf = Of;

    static string[] Of(string scene) =>
        scene switch
        {
            // A new player comes from the title straight into his first fight, and the tune goes with him.
            SplashController.Scene or "TutorialScene" => ["title"],
            GameDataManager.HomeScene => [OfTheSeason],
            BossSceneControl.Scene or BossHunterMode.HuntScene or BossEventMode.EventScene => ["boss"],
            GameDataManager.EndlessScene => ["endless"],
            GameDataManager.PVPScene => ["pvp"],
            _ => IsOfBoss ? ["boss"] : ["battle-1", "battle-2"],
        };

    /// <summary>From a boss's coming until the fight ends, however many fall meanwhile. The next try begins without him.</summary>
    static bool IsOfBoss =>
        GamePlayController.instance is { gameStatus: not GameStatus.GameOver }
        && WaveManager.Current is { Boss: not null } or { BossFallsUntil: > 0 };

    static string OfTheSeason =>
        Festival.Now == Festival.Halloween ? "home-halloween"
        : Festival.Now == Festival.Christmas ? "home-christmas"
        : "home";
}
