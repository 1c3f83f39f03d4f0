namespace Tolvane.QV;

/// <summary>Makes the whole game known to the platform: its scenes and the screens of its popups, subsystem by subsystem.</summary>
public static class Ringwall
{
    public static void Register()
    {
        Ui.PlayCue = static cue => SoundManager.PlaySound(cue);
        FrameScreens.Register();
        HomeScreens.Register();
        DailyAttempts.Register();
        ProgressionScreens.Register();
        ItemScreens.Register();
        RewardScreens.Register();
        BattleScenes.Register();
        DevuriSubscriptionManager.Register();
    }
}
