namespace Tolvane.QV.Battle;

/// <summary>The campaign's battle scenes.</summary>
public static class BattleScenes
{
    public static void Register()
    {
        foreach (var name in (string[])["GamePlay_NewUser", "GamePlay_City1", "GamePlayScene"])
            BattleMode.Register(name, static () => new CampaignMode(Game.curLevelSelect));
        BattleMode.Register("TutorialScene", static () => new FirstBattleMode());
        BattleMode.Register(TrialMode.TrialScene, static () => new TrialMode());
        MainController.IsFighting = static () => GamePlayController.instance is { gameStatus: GameStatus.Play };
        Greetings.Register(
            GreetingRank.Return,
            static () => Game.Battle is TrialMode { LeadsToChests: true },
            static () =>
            {
                ((TrialMode)Game.Battle!).LeadsToChests = false;
                MainController.LeadTo(Feature.Shop);
            }
        );
        GuardedRecipe.Ahead = StageWin.RecipesAhead;
        MainController.TryHero = static hero => BattleMode.Start(new TrialMode(hero.charID));
    }
}
