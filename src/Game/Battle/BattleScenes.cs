namespace Tolvane.QV.Battle;

/// <summary>The campaign's battle scenes.</summary>
public static class BattleScenes
{
    public static void Register()
    {
        foreach (var name in (string[])["GamePlay_NewUser", "GamePlay_City1", "GamePlayScene"]) BattleMode.Register(name, static () => new CampaignMode());
        BattleMode.Register("TutorialScene", static () => new FirstBattleMode());
        BattleMode.Register("TrialScene", static () => new TrialMode());
        MainController.IsFighting = static () => GamePlayController.instance is { gameStatus: GameStatus.Play };
    }
}
