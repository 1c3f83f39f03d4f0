namespace Tolvane.QV.Tests;

public sealed class SkillButtonTests : BattleHost
{
    public static IEnumerable<TheoryDataRow<int>> Heroes => Enumerable.Range(1, 13).Select(static id => new TheoryDataRow<int>(id));

    [Theory, MemberData(nameof(Heroes))]
    public void EveryButtonHelpsAlsoByItself(int id)
    {
        if (id > 1) GameItemManager.GetInstance().UnlockMainHero(id, 1, 0);
        CastleManager.GetInstance().curCastleDBModel!.mainHero1 = id;
        Game.playerData.GetMainHeroWithId(id)!.evolutionLevel = 4;
        Fight(1, 5);
        var hero = Castle.Holders[0];
        hero.Get<MainHeroAuto>()!.Enabled = false;
        KillAll();
        var fighter = hero._mainHeroController!;
        foreach (var button in Stage.FindAll<SkillInGameControl>())
        {
            Waves.BossCallEnemySpawn(EnemyTemplates.All[0], new(2, 4.5f), 1);
            var enemy = Waves.listEnemy[^1];
            (enemy.blood, enemy.startBlood) = (1e9, 1e9);
            Stage.Play(0.1);
            fighter.targetEnemy = enemy;
            Assert.True(fighter.AutoUsedSkill(button.curSkill!, button) && button.isUsedSkill);
            var helps = fighter.heroDataModel.listBuffSkill.Count > 0;
            for (var i = 0; i < 60 && !helps; i++)
            {
                Stage.Play(0.2);
                helps = enemy.blood < 1e9 || enemy._moveObj!.slowDownPercent > 0;
            }
            Assert.True(helps, $"skill {button.curSkill!.skillID}");
            Stage.Play(10);
        }
        Assert.Empty(Log.Errors);
    }
}
