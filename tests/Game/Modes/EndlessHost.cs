namespace Tolvane.QV.Tests;

/// <summary>The base class of tests of the endless run. The player has three heroes.</summary>
public abstract class EndlessHost : BattleHost
{
    protected EndlessHost()
    {
        foreach (var hero in (int[])[2, 6])
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        for (var place = 0; place < 3; place++)
            Squad.SetHero(place, ((int[])[1, 2, 6])[place]);
        Player.zoneID = 4;
        Player.stageID = 6;
        Player.Tutorial = 9;
        SavedRun.endlessCounter = EndlessRound.CurrentRound;
        // Keep the loot box popup from opening.
        Stored.ForPlayer("TimeShowLuckySpin", DateTime.MinValue).Value = Now;
    }

    protected static EndlessDBModel SavedRun => EndlessRun.SavedRun;
    protected static DevuriEndlessManager EndlessWaves => DevuriEndlessManager.Instance!;
    protected static double Tokens => Player.token;

    /// <summary>Starts the run at the given kilometre and wave, and waits until enemies are on the field.</summary>
    protected static void StartRun(int km = 5, int wave = 0)
    {
        SavedRun.numbKm = km;
        SavedRun.lastKmGo = km;
        SavedRun.levelWave = wave;
        Scenes.LoadNow(GameDataManager.EndlessScene);
        for (var frames = 0; frames < 900 && DevuriEndlessManager.Instance is not { listEnemy.Count: > 0 }; frames++)
            Engine.Step(1 / 60f);
        Assert.NotEmpty(EndlessWaves.listEnemy);
    }

    protected static void DefeatWave()
    {
        foreach (var enemy in EndlessWaves.listEnemy.ToArray())
            enemy.EnemyDie(default, 1);
    }

    /// <summary>Defeats waves until the squad reaches the next kilometre.</summary>
    protected static void FinishKilometre()
    {
        var km = SavedRun.numbKm;
        for (var waves = 0; waves < 9 && SavedRun.numbKm == km; waves++)
        {
            DefeatWave();
            Engine.Play(1.2);
        }
    }

    protected static void KillHeroes(int count)
    {
        foreach (var hero in Castle.listMainHero.Take(count))
            hero.mainHeroController!.EnemyAttack(1e12, 0, null);
    }
}
