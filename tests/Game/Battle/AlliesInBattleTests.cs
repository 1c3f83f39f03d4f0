namespace Tolvane.QV.Tests;

public sealed class AlliesInBattleTests : BattleHost
{
    /// <summary>Saves a castle of the given level with one ally of each given kind, then restarts the game.</summary>
    static void SaveCastleWithAllies(int level, params int[] kinds)
    {
        var row = CastleManager.GetInstance().curCastleDBModel;
        row.level = level;
        Reward.Give(
            kinds.Select(static kind => new Reward(BonusItems.BonusItemType.AllyHero, Id: kind)),
            CurrencySource.Other
        );
        for (var i = 0; i < kinds.Length; i++)
            AllyLineUp.SetAlly(i + 1, Owned.listSupportCharacter.listCharacters[i]);
        PlayerManager.GetInstance().FlushRows();
        RestartGame();
        Ringwall.Register();
        Player.Tutorial = 9;
    }

    static SupportHeroInGameController[] Allies => Engine.FindAll<SupportHeroInGameController>();

    [Fact]
    public void SavedAlliesFightWithoutOpeningCastlePage()
    {
        SaveCastleWithAllies(8, 1, 2, 3, 5);
        MainHeroAuto.AutoFireSetting.Value = false;
        StartStage(1, 1);
        Assert.Equal([1, 2, 3, 5], Allies.Select(static ally => ally.CurHero!.charID).Order());
        var heroes = 0;
        Waves.OnEnemyKill += (hero, _) => heroes += hero > 0 ? 1 : 0;
        Engine.Play(20);
        Assert.True(Waves.numbEnemyKill > 0);
        // Kills by ally 1 must not count as kills by hero 1.
        Assert.Equal(0, heroes);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void TapThatPlacesBarrierPassesThroughReadyAlly()
    {
        SaveCastleWithAllies(8, 1);
        Player.stageID = 5;
        SkillManager.instance.GetSkillItemDBModel(9).numb = 1;
        StartStage(1, 1);
        Waves.Node.Active = false;
        Engine.Play(25);
        var skill = Allies[0].Node.Find("SkillReady")!;
        Assert.True(skill.Active);
        Engine.Find<ItemBar>()!.GetItem(9).UsedSkill();
        Engine.Play(0.1);
        var position = skill.PointToScreen(new(0.5f, 1.5f));
        Input.Press(position);
        Engine.Play(0.1);
        Input.Release(position);
        Engine.Play(0.1);
        Assert.Equal((1, true), (Engine.FindAll<BarrierControl>().Length, skill.Active));
    }

    [Fact]
    public void WhiteMageHealsCastleAndSeraphStrengthensHeroes()
    {
        SaveCastleWithAllies(4, 4, 9);
        StartStage(1, 1);
        Waves.StopAllRoutines();
        KillAllEnemies();
        var hero = Castle.listMainHero[0].mainHeroController!;
        Engine.Play(2);
        Assert.Equal(hero.heroData.GetHeroDamage() * 1.2, hero.heroDataModel.damage, 3);
        Assert.Equal(hero.heroData.GetHeroAtkRate() * 1.2, hero.heroDataModel.atkRate, 3);
        Castle.blood = 1000;
        Castle.maxCastleBlood = 1000;
        Castle.curBlood = 500;
        Engine.Play(2.1);
        Assert.True(Castle.curBlood > 500 + 40);
        Castle.curBlood = 1000;
        Engine.Play(0.2);
        Assert.Equal(0, Castle._additionRegenHP, 3);
    }

    [Fact]
    public void IconOfSeraphDescribesPermanentBuff()
    {
        SaveCastleWithAllies(4, 9);
        StartStage(1, 1);
        Engine.Play(2);
        Engine.Find<BuffDebuffUIController>()!.Icons.ChildNodes.Single().GetRequired<Tooltip>().Open();
        var texts = Engine.FindAll<Label>().Select(static label => label.DisplayedText).ToArray();
        Assert.Contains(Texts.Localize("allies_9_name"), texts);
        Assert.Contains(texts, static text => text.Split("20%").Length == 3);
    }

    [Fact]
    public void HeroBuffAppliesToAlliesUntilItEnds()
    {
        SaveCastleWithAllies(2, 1);
        StartStage(1, 1);
        var ally = Allies.Single();
        var damage = ally.heroDataModel.damage;
        var interval = ally.shootInterval;
        Castle
            .listMainHero[0]
            .mainHeroController!.UsedSkillBulfActive(
                new()
                {
                    level = 1,
                    damagePercentIncrease = 50,
                    atkRatePercent = 100,
                    duaration = 2,
                }
            );
        Assert.Equal((damage * 1.5, interval / 2), (ally.heroDataModel.damage, ally.shootInterval));
        Engine.Play(2.1);
        Assert.Equal((damage, interval), (ally.heroDataModel.damage, ally.shootInterval));
    }
}
