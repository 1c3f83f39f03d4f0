namespace Tolvane.QV.Battle;

/// <summary>
/// Registers the battle scenes of the campaign, and the connections between battles and other parts of the game.
/// </summary>
public static class BattleScenes
{
    public static void Register()
    {
        foreach (var name in (string[])["GamePlay_NewUser", "GamePlay_City1", "GamePlayScene"])
            BattleMode.Register(name, static () => new CampaignMode(Game.curLevelSelect));
        BattleMode.Register("TutorialScene", static () => new FirstBattleMode());
        BattleMode.Register(TrialMode.TrialScene, static () => new TrialMode());
        MainController.IsFighting = static () => GamePlayController.instance is { gameStatus: GameStatus.Play };
        HomePrompts.Register(
            HomePromptPriority.Return,
            static () => Game.Battle is TrialMode { OpensShopAfterwards: true },
            static () =>
            {
                ((TrialMode)Game.Battle!).OpensShopAfterwards = false;
                MainController.OpenFeature(Feature.Shop);
            }
        );
        GuardedRecipe.GetUpcoming = StageWin.GetWinnableRecipes;
        MainController.StartHeroTrial = static hero => BattleMode.Start(new TrialMode(hero.charID));
    }
}
