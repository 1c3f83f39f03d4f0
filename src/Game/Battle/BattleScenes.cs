namespace Tolvane.QV.Battle;

/// <summary>The campaign's battle scenes.</summary>
public static class BattleScenes
{
    public static void Register()
    {
        foreach (var name in (string[])["GamePlay_NewUser", "GamePlay_City1", "GamePlayScene"]) Scenes.Register(name, () => BattleScene.Build(name));
        Scenes.Register("TutorialScene", static () => BattleScene.Build("TutorialScene", isTutorial: true));
        Scenes.Register("TrialScene", static () => BattleScene.Build("TrialScene", isTutorial: true, isTrial: true));
    }
}
