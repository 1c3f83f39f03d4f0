namespace Tolvane.QV.Modes;

public sealed partial class DevuriEndlessManager
{
    const int BossCell = 430;
    const int BossOffsetY = 3;
    const int RandomRange = 20;

    /// <summary>
    /// The tokens for a boss, as a fraction of those for the whole kilometre. Relative to its health, a boss pays twice
    /// as much as other enemies, so that the perk that attracts bosses doesn't cost the player tokens.
    /// </summary>
    const double BossTokenFraction = 0.4;

    static readonly Template[] bosses = [.. EnemyTemplates.LeaderIds.Select(EnemyTemplates.CreateBossTemplate)];

    /// <summary>
    /// Adds one enemy to the battlefield. <paramref name="waveEntry"/> determines its type and position. Returns the
    /// enemy's health, or 0 if <paramref name="waveEntry"/> contains an unknown enemy ID.
    /// </summary>
    double Spawn(EnemyWaveModel waveEntry)
    {
        if (
            Game.GetEnemyEndlessWithID(waveEntry.enemyID) is not { } design
            || EnemyTemplates.All.ElementAtOrDefault(waveEntry.enemyID - 1) is not { } template
        )
        {
            Log.Error($"Cannot add an enemy to the wave: unknown enemy ID {waveEntry.enemyID}");
            return 0;
        }
        var model = design.Copy();
        (model.blood, model.damage) = road.GetWaveStats(design, waveEntry, wave, currentLevel, SavedRun.numbKm);
        if (waveEntry._newEndless)
            model.coinsFactor = waveEntry.coinsFactor;
        return AddScaledEnemy(template, Field.GetCellPosition(waveEntry.posX, waveEntry.posY), model);
    }

    double AddScaledEnemy(Template template, Vector2 at, EnemyModel model)
    {
        model.enemyBlood = model.blood;
        model.speed = model.originalSpeed * DesignData.endlessDataModel.devuriSpeed;
        if (currentLevel.GetEnemyGoal(model.charID) is { } goal)
            model.moneyZoneValue = goal.moneyZoneValue;
        Run(VaryAnimationSpeed(AddEnemy(template, at, model)));
        return model.blood;
    }

    /// <summary>Adds a boss to the wave with a certain probability.</summary>
    IEnumerator<Wait> SpawmBoss()
    {
        if (
            GameRandom.NextDouble()
            >= (DesignData.endlessDataModel.bossPercentOnWave + ReSearchSkillManager.GetInstance().GetBossChange())
                / 100
        )
            yield break;
        yield return Wait.Seconds(SecondsBetweenWaves);
        AddBoss(GameRandom.Range(1, RandomRange) % EnemyTemplates.LeaderIds.Length);
    }

    /// <summary>
    /// Adds a boss to the current wave and announces it with a message. <paramref name="bossIndex"/> is its index in
    /// <see cref="EnemyTemplates.LeaderIds"/>.
    /// </summary>
    internal void AddBoss(int bossIndex)
    {
        if (Game.GetEnemyEndlessWithID(EnemyTemplates.LeaderIds[bossIndex]) is not { } design)
            return;
        var boss = design.Copy();
        boss.enemyType = EnemyType.Boss;
        boss.devuriType = DevuriType.Boss;
        (boss.blood, boss.damage) = road.GetBossStats(design, wave, SavedRun.numbKm);
        boss.coinsFactor = (float)(BossTokenFraction * road.GetTokens(SavedRun.numbKm) / currentLevel.coinsFactor);
        waveHealth.AddSummonedEnemy(
            AddScaledEnemy(bosses[bossIndex], Field.GetCellPosition(BossCell) - new Vector2(0, BossOffsetY), boss)
        );
        ShowMessage("endless_boss");
    }

    public override void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID)
    {
        if (Game.GetEnemyWithID(enemyID) is not { } design)
            return;
        var model = design.Copy();
        (model.blood, model.damage) = road.GetMinionStats(design, wave, SavedRun.numbKm);
        model.enemyBlood = model.blood;
        waveHealth.AddSummonedEnemy(model.blood);
        AddEnemy(template, pos, model);
    }
}
