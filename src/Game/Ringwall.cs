namespace Tolvane.QV;

/// <summary>Makes the whole game known to the platform: its scenes, what begins with a new day, and the ways from one subsystem to another.</summary>
public static class Ringwall
{
    public static void Register()
    {
        Ui.PlayCue = static cue => SoundManager.PlaySound(cue);
        Scenes.Register(SplashController.Scene, SplashController.Build);
        Scenes.Register(GameDataManager.HomeScene, HomeController.Build);
        BattleScenes.Register();
        BattlePrompt.Register();
        DailyAttempts.Register();
        DailyQuestManager.Register();
        LootBoxManager.Register();
        ReRollPerkDBAssetData.Register();
        DevuriSubscriptionManager.Register();
    }
}
