namespace Tolvane.QV.Battle;

public sealed partial class EnemyWaveManager
{
    const float SpeedEnemyBonus = 1.2f;
    const int LevelSpeedBonusMax = 30;

    /// <summary>
    /// The maximum random changes to an enemy's position and speed, so that enemies don't walk exactly in line.
    /// </summary>
    const float MaxOffset = 0.2f,
        MaxSpeedVariation = 0.05f;

    WaveModel? _currentWave;

    /// <summary>The number of enemies of the latest wave that are still being spawned.</summary>
    int curSpawmEnemy;

    IEnumerator<Wait> Spawn(EnemyWaveModel entry)
    {
        if (
            Game.GetEnemyWithID(entry.enemyID) is { } design
            && EnemyTemplates.All.ElementAtOrDefault(entry.enemyID - 1) is { } template
        )
        {
            var model = ScaleToStage(design);
            var (offset, speedVariation) = entry.isBoss
                ? default
                : (
                    new Vector2(GameRandom.Range(-MaxOffset, MaxOffset), GameRandom.Range(-MaxOffset, MaxOffset)),
                    GameRandom.Range(-MaxSpeedVariation, MaxSpeedVariation)
                );
            model.speed =
                design.originalSpeed * (StageNumber <= LevelSpeedBonusMax ? SpeedEnemyBonus : 1) * (1 + speedVariation);
            model.replayValue = replayValue > 0 ? replayValue : 1;
            if (currentLevel!.GetEnemyGoal(entry.enemyID) is { } goal)
                model.moneyZoneValue = goal.moneyZoneValue;
            yield return Wait.For(
                VaryAnimationSpeed(AddEnemy(template, Field.GetCellPosition(entry.posX, entry.posY) + offset, model))
            );
        }
        else
            Log.Error($"Cannot spawn an enemy of the wave: there is no enemy with ID {entry.enemyID}");
        curSpawmEnemy--;
    }

    /// <summary>
    /// Returns a copy of <paramref name="baseModel"/> with its health and damage scaled to the current stage.
    /// </summary>
    EnemyModel ScaleToStage(EnemyModel baseModel)
    {
        var model = baseModel.Copy();
        var level = Math.Max(StageNumber, 0);
        model.blood = ApplyRemoteHealthFactor(
            (baseModel.trueBlood + baseModel.bloodUpgrade * level)
                * (_currentWave?.bloodFactor ?? 1)
                * currentLevel!.levelBloodFactor
        );
        model.damage = (baseModel.trueDamage + baseModel.damageUpgrade * level) * currentLevel.levelDamageFactor;
        model.enemyBlood = model.blood;
        return model;
    }

    /// <summary>
    /// Returns the health of an enemy, multiplied by the factor in the remote settings. Returns it unchanged if the
    /// factor doesn't apply to this stage.
    /// </summary>
    double ApplyRemoteHealthFactor(double health)
    {
        var remote = RemoteSettingSaveGame.GetInstance();
        var applies =
            remote.levelBloodEnable
            && StageNumber >= remote.levelStart
            && (remote.levelEffect == 0 ? StageNumber == 0 : StageNumber % remote.levelEffect == 0);
        return applies ? Math.Truncate(health * remote.bloodFactor) : health;
    }

    public override void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID)
    {
        if (currentLevel is null || Game.GetEnemyWithID(enemyID) is not { } design)
            return;
        var model = ScaleToStage(design);
        model.armor = design.armor * StageNumber;
        waveHealth.AddSummonedEnemy(model.blood);
        AddEnemy(template, pos, model);
    }
}
