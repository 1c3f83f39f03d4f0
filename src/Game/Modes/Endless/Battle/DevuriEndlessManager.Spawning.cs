namespace Tolvane.QV.Modes;

public sealed partial class DevuriEndlessManager
{
    const int BossCell = 430;
    const int BossBelow = 3;
    const int Draws = 20;

    static readonly Template[] bosses = [.. EnemyTemplates.Chiefs.Select(EnemyTemplates.Chief)];

    /// <returns>The hit points that come with this entry of the wave.</returns>
    double Spawn(EnemyWaveModel entry)
    {
        if (
            Game.GetEnemyEndlessWithID(entry.enemyID) is not { } design
            || EnemyTemplates.All.ElementAtOrDefault(entry.enemyID - 1) is not { } template
        )
        {
            Log.Error($"no enemy with id {entry.enemyID}");
            return 0;
        }
        var model = design.Copy();
        (model.blood, model.damage) = road.OfWave(design, entry, wave, currentLevel, Row.numbKm);
        if (entry._newEndless)
            model.coinsFactor = entry.coinsFactor;
        return Send(template, Field.Cell(entry.posX, entry.posY), model);
    }

    double Send(Template template, Vector2 at, EnemyModel model)
    {
        model.enemyBlood = model.blood;
        model.speed = model.originalSpeed * Growth.endlessDataModel.devuriSpeed;
        if (currentLevel.GetEnemyGoal(model.charID) is { } goal)
            model.moneyZoneValue = goal.moneyZoneValue;
        Run(FindPace(Enter(template, at, model)));
        return model.blood;
    }

    /// <summary>Now and then somebody big joins a wave.</summary>
    IEnumerator<Wait> SpawmBoss()
    {
        if (
            Chance.Unit()
            >= (Growth.endlessDataModel.bossPercentOnWave + ReSearchSkillManager.GetInstance().GetBossChange()) / 100
        )
            yield break;
        yield return Wait.Seconds(Pause);
        CallBoss(Chance.Range(1, Draws) % EnemyTemplates.Chiefs.Length);
    }

    /// <param name="drawn">His place among the bosses.</param>
    internal void CallBoss(int drawn)
    {
        if (Game.GetEnemyEndlessWithID(EnemyTemplates.Chiefs[drawn]) is not { } design)
            return;
        var boss = design.Copy();
        boss.enemyType = EnemyType.Boss;
        boss.devuriType = DevuriType.Boss;
        (boss.blood, boss.damage) = road.OfBoss(design, wave, Row.numbKm);
        life.Call(Send(bosses[drawn], Field.Cell(BossCell) - new Vector2(0, BossBelow), boss));
        Tell("endless_boss");
    }

    public override void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID)
    {
        if (Game.GetEnemyWithID(enemyID) is not { } design)
            return;
        var model = design.Copy();
        (model.blood, model.damage) = road.OfMinion(design, wave, Row.numbKm);
        model.enemyBlood = model.blood;
        life.Call(model.blood);
        Enter(template, pos, model);
    }
}
