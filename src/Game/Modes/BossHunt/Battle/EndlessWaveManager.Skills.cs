namespace Tolvane.QV.Modes;

public sealed partial class EndlessWaveManager
{
    const double SecondsBeforeFirstSkill = 9;
    const double SecondsAfterSkill = 13;

    /// <summary>
    /// The fraction of its health that the boss must lose for its skill to fail. If this takes some time, the fraction is
    /// higher. Ordinary shots would interrupt every skill if this were much smaller.
    /// </summary>
    const float HealthShareToInterrupt = 0.08f;
    const int SmallEnemyHealthDivisor = 10;
    const int MiniBossHealthDivisor = 5;
    const int MiniBossHealthFactor = 3;
    const double SecondsBetweenEggs = 0.2;
    const double EggFlightSeconds = 0.4;
    const double HatchSeconds = 1.45;
    const float EggSize = 0.55f;
    static readonly Template enemyEgg = new("Egg", static () => new Sprite(Art.Get("noto:egg"), EggSize));

    double bossBlood;

    /// <summary>
    /// Makes the boss use its skills one after another until the battle ends. The player can interrupt a skill by
    /// damaging the boss while it prepares the skill.
    /// </summary>
    IEnumerator<Wait> UseSkills()
    {
        bossBlood = enemyBoss!.startBlood;
        yield return Wait.Seconds(SecondsBeforeFirstSkill);
        for (var turn = 0; curBossHunter.skillList.Count > 0; turn++)
        {
            // The player couldn't interrupt a boss that has just withdrawn from the castle.
            yield return Wait.Until(() => enemyBoss.CanBeHit);
            var skill = curBossHunter.skillList[turn % curBossHunter.skillList.Count];
            var succeeded = (bool?)null;
            panel.Channel.SetChannelsData(
                skill,
                2 * HealthShareToInterrupt * enemyBoss.startBlood,
                success => succeeded = success
            );
            while (succeeded is null)
                yield return Wait.Seconds(0.1);
            if (succeeded is true)
                Run(UseSkill(skill));
            else
                MainController.GetInstance().ShowAlertAutoHide("", "boss_interrupted");
            yield return Wait.Seconds(SecondsAfterSkill);
        }
    }

    // Damage to the boss since the last frame may interrupt its skill.
    protected override void OnFrame()
    {
        if (enemyBoss is null || isEndGame)
            return;
        if (enemyBoss.blood < bossBlood)
            panel.Channel.OnHitDamage(bossBlood - enemyBoss.blood);
        bossBlood = enemyBoss.blood;
        // The boss may withdraw from the castle while it prepares a skill.
        panel.Channel.IsPaused = !enemyBoss.CanBeHit;
    }

    IEnumerator<Wait> UseSkill(SkillModel skill) =>
        skill.skillID switch
        {
            1 => BuildShield(skill),
            2 => BossSkillRecoverHPAll(skill),
            3 => BossSkillBulfAll(skill),
            4 => BossSkillSummonEnemy(),
            _ => BossSkillSummonMiniBoss(),
        };

    static void BossUsedSkillEffect(string textKey, SkillModel skill) =>
        MainController.GetInstance().ShowAlertAutoHide("", Texts.Localize(textKey, (int)skill.damagePercentIncrease));

    /// <summary>Reduces the damage to all other enemies while the skill lasts.</summary>
    public IEnumerator<Wait> BuildShield(SkillModel skillModel)
    {
        BossUsedSkillEffect("boss_says_armour", skillModel);
        foreach (var enemy in Minions)
            enemy.shield = skillModel.damagePercentIncrease / 100;
        yield return Wait.Seconds(skillModel.duaration);
        foreach (var enemy in Minions)
            enemy.shield = 0;
    }

    /// <summary>Heals all other enemies.</summary>
    public IEnumerator<Wait> BossSkillRecoverHPAll(SkillModel skillModel)
    {
        foreach (var enemy in Minions)
            enemy.RecoverHP(skillModel.damagePercentIncrease);
        yield return Wait.Frame;
        BossUsedSkillEffect("boss_says_health", skillModel);
    }

    /// <summary>Strengthens all other enemies.</summary>
    public IEnumerator<Wait> BossSkillBulfAll(SkillModel skillModel)
    {
        foreach (var enemy in Minions)
            enemy.BulfAll(skillModel.damagePercentIncrease);
        yield return Wait.Frame;
        BossUsedSkillEffect("boss_says_all", skillModel);
    }

    /// <summary>Summons two rows of ten strong enemies.</summary>
    public IEnumerator<Wait> BossSkillSummonEnemy() =>
        LayEggs(GameRandom.Pick(bigEnemy), DrawWaveHealth() / SmallEnemyHealthDivisor, rows: 2, columns: 10, width: 8);

    /// <summary>Summons a row of five small bosses.</summary>
    public IEnumerator<Wait> BossSkillSummonMiniBoss() =>
        LayEggs(
            GameRandom.Pick(miniBossEnemy),
            DrawWaveHealth() * MiniBossHealthFactor / MiniBossHealthDivisor,
            rows: 1,
            columns: 5,
            width: 4
        );

    /// <summary>
    /// Lays rows of eggs, from which enemies of one kind hatch. <paramref name="blood"/> is the health of each enemy.
    /// </summary>
    /// <param name="width">The distance between the first and the last egg of a row in world units.</param>
    IEnumerator<Wait> LayEggs(int enemyID, double blood, int rows, int columns, float width)
    {
        for (var column = 0; column < columns; column++)
        {
            var x = width * (column / (columns - 1f) - 0.5f);
            for (var row = 0; row < rows; row++)
            {
                var from = enemyBoss!.Node.WorldPosition;
                Run(Hatch(from, new(x, Math.Max(Field.WallTop + 0.5f + row, from.Y - 3 - row)), enemyID, blood));
            }
            yield return Wait.Seconds(SecondsBetweenEggs);
        }
    }

    IEnumerator<Wait> Hatch(Vector2 from, Vector2 at, int enemyID, double blood)
    {
        var egg = Pools.Get("IngameItems").Rent(enemyEgg, from, 0, Battle?.FieldObjectsParent);
        egg.MoveTo(at, (float)EggFlightSeconds);
        // The egg disappears even if the battle ends before it hatches.
        Pools.Get("IngameItems").Return(egg, EggFlightSeconds + HatchSeconds);
        yield return Wait.Seconds(EggFlightSeconds + HatchSeconds);
        Effects.Show(Effects.Dust, at, 1.6f);
        SoundManager.PlaySoundAtPoint("egg-hatch", at);
        BossCallEnemySpawn(EnemyTemplates.All[enemyID - 1], at, enemyID, blood);
    }

    public override void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID) =>
        BossCallEnemySpawn(template, pos, enemyID, DrawWaveHealth() / (2 * SmallEnemyHealthDivisor));

    /// <summary>Adds an enemy that belongs to no wave. Its damage depends on its health.</summary>
    /// <param name="blood">The health of the enemy.</param>
    public void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID, double blood)
    {
        if (isEndGame || Game.GetEnemyEndlessWithID(enemyID) is not { } design)
            return;
        var model = design.Copy();
        model.blood = blood;
        model.speed = WaveSpeed;
        // Use the same ratio of damage to health as for a whole wave.
        model.damage = _curbossLevel.damage * blood / _curbossLevel.maxWaveBlood;
        AddEnemy(template, pos, model);
    }
}
