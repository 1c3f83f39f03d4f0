namespace Tolvane.QV.Modes;

public sealed partial class EndlessWaveManager
{
    const double BeforeSkill = 9;
    const double AfterSkill = 13;

    /// <summary>The part of his life that heroes must take while he prepares a skill, or it succeeds.</summary>
    const float ToInterrupt = 0.03f;
    const int SmallShare = 10;
    const int LargeShare = 5;
    const int LargeParts = 3;
    const double EggsApart = 0.2;
    const double Flight = 0.4;
    const double Hatching = 1.45;
    const float EggSize = 0.55f;
    static readonly Template enemyEgg = new("Egg", static () => new Sprite(Art.Get("noto:egg"), EggSize));

    double bossBlood;

    /// <summary>One after another. He shows each of them first, and whoever hits him hard enough meanwhile stops him.</summary>
    IEnumerator<Wait> UseSkills()
    {
        bossBlood = enemyBoss!.startBlood;
        yield return Wait.Seconds(BeforeSkill);
        for (var turn = 0; curBossHunter.skillList.Count > 0; turn++)
        {
            var skill = curBossHunter.skillList[turn % curBossHunter.skillList.Count];
            var done = (bool?)null;
            panel.Channel.SetChannelsData(skill, 2 * ToInterrupt * enemyBoss.startBlood, success => done = success);
            while (done is null)
                yield return Wait.Seconds(0.1);
            if (done is true)
                Run(UseSkill(skill));
            else
                MainController.GetInstance().ShowAlertAutoHide("", "boss_interrupted");
            yield return Wait.Seconds(AfterSkill);
        }
    }

    /// <summary>What he has lost since the last frame drains what he prepares.</summary>
    protected override void OnFrame()
    {
        if (enemyBoss is null || isEndGame)
            return;
        if (enemyBoss.blood < bossBlood)
            panel.Channel.OnHitDamage(bossBlood - enemyBoss.blood);
        bossBlood = enemyBoss.blood;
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

    static void BossUsedSkillEffect(string says, SkillModel skill) =>
        MainController.GetInstance().ShowAlertAutoHide("", Texts.Localize(says, (int)skill.damagePercentIncrease));

    public IEnumerator<Wait> BuildShield(SkillModel skillModel)
    {
        BossUsedSkillEffect("boss_says_armour", skillModel);
        foreach (var enemy in Minions)
            enemy.shield = skillModel.damagePercentIncrease / 100;
        yield return Wait.Seconds(skillModel.duaration);
        foreach (var enemy in Minions)
            enemy.shield = 0;
    }

    public IEnumerator<Wait> BossSkillRecoverHPAll(SkillModel skillModel)
    {
        foreach (var enemy in Minions)
            enemy.RecoverHP(skillModel.damagePercentIncrease);
        yield return Wait.Frame;
        BossUsedSkillEffect("boss_says_health", skillModel);
    }

    public IEnumerator<Wait> BossSkillBulfAll(SkillModel skillModel)
    {
        foreach (var enemy in Minions)
            enemy.BulfAll(skillModel.damagePercentIncrease);
        yield return Wait.Frame;
        BossUsedSkillEffect("boss_says_all", skillModel);
    }

    /// <summary>Two rows of ten.</summary>
    public IEnumerator<Wait> BossSkillSummonEnemy() =>
        LayEggs(GameRandom.Pick(bigEnemy), DrawWaveHealth() / SmallShare, rows: 2, columns: 10, left: 4);

    /// <summary>One row of five, with a small boss in each.</summary>
    public IEnumerator<Wait> BossSkillSummonMiniBoss() =>
        LayEggs(
            GameRandom.Pick(miniBossEnemy),
            DrawWaveHealth() * LargeParts / LargeShare,
            rows: 1,
            columns: 5,
            left: 2
        );

    IEnumerator<Wait> LayEggs(int enemyID, double blood, int rows, int columns, int left)
    {
        for (var column = 0; column < columns; column++)
        {
            for (var row = 0; row < rows; row++)
            {
                var from = enemyBoss!.Node.WorldPosition;
                Run(
                    Hatch(
                        from,
                        new(column - left, Math.Max(Field.WallTop + 0.5f + row, from.Y - 3 - row)),
                        enemyID,
                        blood
                    )
                );
            }
            yield return Wait.Seconds(EggsApart);
        }
    }

    IEnumerator<Wait> Hatch(Vector2 from, Vector2 at, int enemyID, double blood)
    {
        var egg = Pools.Get("IngameItems").Rent(enemyEgg, from, 0, Battle?.Ground);
        egg.MoveTo(at, (float)Flight);
        yield return Wait.Seconds(Flight + Hatching);
        Effects.Show(Effects.Dust, at, 1.6f);
        SoundManager.PlaySoundAtPoint("egg-hatch", at);
        Pools.Get("IngameItems").Return(egg);
        BossCallEnemySpawn(EnemyTemplates.All[enemyID - 1], at, enemyID, blood);
    }

    public override void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID) =>
        BossCallEnemySpawn(template, pos, enemyID, DrawWaveHealth() / (2 * SmallShare));

    /// <summary>Somebody comes besides the waves, as strong for his life as others of his kind.</summary>
    public void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID, double blood)
    {
        if (isEndGame || Game.GetEnemyEndlessWithID(enemyID) is not { } design)
            return;
        var model = design.Copy();
        model.blood = blood;
        model.speed = WaveSpeed;
        // As hard for his life as a wave is for all of theirs.
        model.damage = _curbossLevel.damage * blood / _curbossLevel.maxWaveBlood;
        AddEnemy(template, pos, model);
    }
}
