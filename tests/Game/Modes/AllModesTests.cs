namespace Tolvane.QV.Tests;

/// <summary>
/// Tests that the player's defences and items work in all battle modes. Add each new mode and each new item here.
/// </summary>
public sealed class AllModesTests : EndlessHost
{
    const double Damage = 10;

    static Enemy Attacker => WaveManager.Current!.listEnemy[0];

    static void StartBattle(string mode)
    {
        RemoteSettingSaveGame.GetInstance().hideCannonEndless = false;
        if (mode == "road")
            StartRun();
        else if (mode == "siege")
        {
            BattleMode.Current = new BossEventMode(1);
            Scenes.LoadNow(BossEventMode.EventScene);
            Engine.Play(9);
        }
        else if (mode == "hunt")
        {
            BattleMode.Current = new BossHunterMode(BossHunterManager.GetInstance().curBossHunter);
            Scenes.LoadNow(BattleMode.Current.SceneName);
        }
        else
            StartStage(1, 4);
        while (WaveManager.Current is not { listEnemy.Count: > 0 })
            Engine.Play(0.1);
        foreach (var hero in Engine.FindAll<MainHeroAuto>())
            hero.Enabled = false;
        Castle.curCastleModel.level = 1;
        Attacker._curEnemy!.damage = 0;
    }

    /// <summary>Returns the damage that the defenders take from a melee attack, a shot, a bomb and fire.</summary>
    static double[] MeasureLosses() =>
        [
            MeasureLoss(static () => Castle.EnemyAttack(Damage, 0, Attacker)),
            MeasureLoss(static () =>
                ThornBullet.Shoot(EnemyShots.Stone, new(-1.2f, -2), -Vector2.UnitY, Damage, Attacker)
            ),
            MeasureLoss(static () =>
                GrenadeControl.Create().ShowGrenadeDevuri(new(0, -2), new(0, -4), Damage, Attacker)
            ),
            MeasureLoss(static () => Castle.TakeDamage(new(Damage, Attacker, Attacker.Node) { HitsAllHeroes = true })),
        ];

    static double MeasureLoss(Action attack)
    {
        Engine.Play(0.1);
        var before = Castle.curBlood;
        attack();
        Engine.Play(0.7);
        return before - Castle.curBlood;
    }

    [Theory, InlineData("campaign"), InlineData("road"), InlineData("siege"), InlineData("hunt")]
    public void CastleDefencesWorkInAllModes(string mode)
    {
        StartBattle(mode);
        var unarmoured = MeasureLosses();
        Castle.armorBulf = 1000;
        var armoured = MeasureLosses();
        Assert.All(
            unarmoured.Zip(armoured),
            static loss =>
                Assert.True(loss.Second > 0 && loss.Second < loss.First / 2, $"damage without and with armour: {loss}")
        );

        Castle.armorBulf = 0;
        var spikes = Castle._strikeBarrierControl!;
        var health = Attacker.blood;
        CannonManager.GetInstance().UnlockCannon(spikes._cannonModel);
        Castle.EnemyAttack(Damage, 0, Attacker);
        Assert.True(Attacker.blood < health);

        // Other enemies could do more damage than the castle regains.
        foreach (var enemy in WaveManager.Current!.listEnemy)
            enemy._curEnemy!.damage = 0;
        Castle.regainBuffSkill = 20;
        health = Castle.curBlood;
        Engine.Play(1.1);
        Assert.True(Castle.curBlood > health);

        Castle.curCastleModel.level = 10;
        Castle.curBlood = 0.3 * Castle.blood;
        foreach (var hero in Castle.listMainHero)
            hero.mainHeroController!.curBlood *= 0.3;
        Engine.Play(1.1);
        Assert.All(MeasureLosses(), static loss => Assert.True(loss <= 0, $"{loss} damage despite the shield"));
    }

    [Theory, InlineData("campaign"), InlineData("road"), InlineData("siege")]
    public void CounterShowsWhatEnemiesPay(string mode)
    {
        StartBattle(mode);
        static string GetShownMoney() => Engine.Find<CoinGroup>()!.Find<CurrencyChip>()!.AmountLabel.Text;
        var before = GetShownMoney();
        Attacker.EnemyDie(default, 1);
        Engine.Play(3);
        Assert.NotEqual(before, GetShownMoney());
        Assert.Equal(MPHelper.FormatGameMoney(WaveManager.Current!.ShownMoney), GetShownMoney());
    }

    [Theory]
    [InlineData("campaign", true)]
    [InlineData("road", true)]
    [InlineData("siege", false)]
    [InlineData("hunt", true)]
    public void BarriersAreOfferedOnlyWhereEnemiesWalk(string mode, bool isOffered)
    {
        int[] barriers = [9, 10];
        foreach (var barrier in barriers)
            SkillManager.instance.GetSkillItemDBModel(barrier).numb = 1;
        StartBattle(mode);
        Engine.Find<ItemBar>()!.BoxButton.Button.Click();
        Engine.Play(1);
        // The buttons in the bottom row are cells, too.
        var offered = Engine.FindAll<BattleItemCell>().Select(static cell => cell.Item.skillID).ToArray();
        Assert.NotEmpty(offered);
        Assert.Equal(isOffered ? barriers : [], barriers.Intersect(offered));
    }

    /// <summary>The order determines the keys of the items. The siege has no barriers, and the road fewer buttons.</summary>
    [Theory, InlineData("road"), InlineData("siege")]
    public void OtherModesKeepOrderOfItemsInCampaign(string mode)
    {
        int[] order = [9, 3, 2];
        foreach (var item in order)
        {
            SkillManager.instance.GetSkillItemDBModel(item).numb = 1;
            StartBattle("campaign");
            Engine.Play(1);
        }
        StartBattle(mode);
        Engine.Play(1);
        StartBattle("campaign");
        Engine.Play(1);
        Assert.Equal(order, Engine.FindAll<BattleItemButton>().Select(static button => button.Item.skillID));
    }

    [Theory, InlineData("campaign"), InlineData("road"), InlineData("siege"), InlineData("hunt")]
    public void ItemsTapsAndTurretsHitInAllModes(string mode)
    {
        StartBattle(mode);
        var target = Attacker;
        if (mode != "siege")
            target.Node.Position = default;
        target._curEnemy!.speed = target._moveObj!.moveSpeed = 0;
        Castle.heroDPS = 1e6;
        Castle.blood = Castle.curBlood = Castle.maxCastleBlood = 1e15;
        foreach (var hero in Castle.listMainHero)
        {
            hero.mainHeroController!.startBlood = 1e15;
            hero.mainHeroController.curBlood = 1e15;
        }
        foreach (
            var (name, use) in new (string, Action)[]
            {
                ("a tap", () => TouchSkillUIControl.instance!.OnClickScene(target.GetCentre())),
                ("a nuke", static () => InGameSkillManager.instance!.UsedSkill(3)),
                ("bombs", static () => InGameSkillManager.instance!.UsedSkill(6)),
                ("rockets", static () => InGameSkillManager.instance!.UsedSkill(7)),
                ("gas", () => GasTankControl.ShowDropGastank(target.Node.WorldPosition)),
                (
                    "a turret",
                    static () =>
                        CannonManager.GetInstance().UnlockCannon(CannonManager.GetInstance().listCannonModel[0])
                ),
            }
        )
        {
            target.blood = target.startBlood = 1e15;
            // Move the other enemies away, because they could be hit instead.
            foreach (var other in WaveManager.Current!.listEnemy)
                if (other != target)
                    other.Node.Position = Field.GetCellPosition(0);
            Engine.Play(0.2);
            use();
            var isHit = false;
            for (var step = 0; step < 90; step++)
            {
                Engine.Play(0.1);
                // The boss of the hunt may heal the enemy later.
                isHit |= target.blood < 1e15;
            }
            Assert.True(isHit, $"{name} did not hit the enemy");
        }
    }
}
