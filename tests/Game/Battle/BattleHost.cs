namespace Tolvane.QV.Tests;

/// <summary>The base class of battle tests. The player has one hero and can start any stage.</summary>
public abstract class BattleHost : TestHost
{
    protected BattleHost()
    {
        Ringwall.Register();
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        var castle = CastleManager.GetInstance();
        castle.curCastleDBModel.mainHero1 = 1;
        Player.mainHero = 1;
        Player.Tutorial = 1;
        // The tutorials of these features would slow the battle down.
        foreach (var feature in (Feature[])[Feature.Auto, Feature.Strengthening])
            SeenFeatures.MarkIntroduced(feature);
    }

    protected static EnemyWaveManager Waves => EnemyWaveManager.Instance!;
    protected static CastleIngameController Castle => CastleIngameController.GetInstance()!;
    protected static GamePlayController Battle => GamePlayController.instance!;

    /// <summary>Opens a stage and runs it until the first wave is on the field.</summary>
    protected static void StartStage(int zone, int stage)
    {
        BattleMode.Current = new CampaignMode(new StageId(zone, stage));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Engine.Play(4);
        // Remove the skill tutorial, because it pauses the battle.
        Engine.Find<TutorialUsedSkillHero>()?.Node.Destroy();
        // Remove the barriers, because they would stop enemies on their way to the castle.
        foreach (var barrier in Engine.FindAll<BarrierControl>())
            Pools.Get("IngameItems").Return(barrier.Node);
    }

    protected static void KillAllEnemies()
    {
        foreach (var enemy in Waves.listEnemy.ToArray())
            enemy.EnemyDie(default, 1);
    }
}
