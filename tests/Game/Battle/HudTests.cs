namespace Tolvane.QV.Tests;

public sealed class HudTests : BattleHost
{
    const int Seconds = 5;

    /// <summary>
    /// Checks that the HUD repeats its layout only when a number changes, which is a few times per second.
    /// </summary>
    [Fact]
    public void HudLayoutIsNotRepeatedEveryFrame()
    {
        Player.zoneID = 4;
        Player.stageID = 6;
        Player.Tutorial = 9;
        foreach (var item in (int[])[2, 4, 9])
            SkillManager.instance.GetSkillItemDBModel(item).numb = 1;
        StartStage(1, 5);
        var before = Widget.LayoutPassId;
        for (var frame = 0; frame < Seconds * 60; frame++)
        {
            Engine.Step(1 / 60f);
            Engine.Draw(new NoPainter());
        }
        Assert.InRange(Widget.LayoutPassId - before, 0, Seconds * 12);
    }

    static bool IsShown(string term) =>
        Engine.FindAll<Label>().Any(label => label.Text == term && label.ActiveInHierarchy);

    [Theory, InlineData("zh", 1, 1.8), InlineData("zh", 2, 1.8), InlineData("de", 1, 3.2)]
    public void StageHintStaysLongEnoughToRead(string language, float speed, float minSeconds)
    {
        Texts.SetLanguage(language);
        BattleMode.Current = new CampaignMode(new StageId(21, 1));
        Scenes.LoadNow(Game.GetGameplaySceneName());
        Battle.ScaleTime(speed);
        var visibleSeconds = 0f;
        for (var time = 0f; time < 8; time += 0.05f)
        {
            Engine.Step(0.05f);
            if (IsShown("zone_21_des"))
                visibleSeconds += 0.05f;
        }
        Assert.InRange(visibleSeconds, minSeconds, minSeconds + 1.2);
    }

    /// <summary>On the endless road, a strong squad defeats a wave while its banner is still visible.</summary>
    [Fact]
    public void NewBannerReplacesOldOne()
    {
        var banners = Scenes.Current.Add(new Canvas()).Add(new PanelWaveStep());
        banners.ShowWave(5, 5);
        Engine.Play(0.5);
        banners.Announce("endless_title", "");
        Assert.Single(banners.ChildNodes, static banner => banner.Active);
    }

    [Fact]
    public void ProgressBarShowsBossWhileItLives()
    {
        StartStage(1, 1);
        Assert.True(IsShown("battle_wave"));
        foreach (var boss in (int[])[22, 21])
            Waves.BossCallEnemySpawn(EnemyTemplates.All[boss - 1], new(0, 3), boss);
        foreach (var boss in (int[])[22, 21])
        {
            Engine.Play(0.1);
            Assert.Equal((true, false), (IsShown($"enemy_{boss}_name"), IsShown("battle_wave")));
            Waves.listEnemy.First(enemy => enemy.enemyID == boss).EnemyDieImmediately();
        }
        Engine.Play(0.1);
        Assert.True(IsShown("battle_wave"));
    }

    [Fact]
    public void BossBarShowsRemainingHitPoints()
    {
        StartStage(1, 1);
        Waves.BossCallEnemySpawn(EnemyTemplates.All[22 - 1], new(0, 3), 22);
        var boss = Waves.listEnemy.First(static enemy => enemy.enemyID == 22);
        foreach (var (hitPoints, text) in ((double, string)[])[(2.31e6, "2.31M"), (899.2, "900"), (0.4, "1")])
        {
            boss.blood = hitPoints;
            Engine.Play(0.3);
            Assert.True(IsShown(text), text);
        }
    }

    [Fact]
    public void DamageNumbersAreLimitedAndCastleDamageIsMerged()
    {
        StartStage(1, 1);
        KillAllEnemies();
        Engine.Play(1);
        static string[] GetNumbers() =>
            [
                .. Engine
                    .FindAll<TextDamage>()
                    .Where(static number => number.Node.ActiveInHierarchy)
                    .Select(static number => ((FieldText)number.Node).Text),
            ];
        for (var hit = 0; hit < 40; hit++)
            Battle.ShowTextDamage(100, false, default);
        Assert.InRange(GetNumbers().Length, 10, 14);
        Battle.ShowTextDamage(900, false, default);
        Assert.Contains("900", GetNumbers());
        for (var hit = 0; hit < 4; hit++)
            Battle.ShowDamageTaken(20, new(0.1f * hit, 0));
        Assert.Equal(["−80"], GetNumbers().Where(static text => text[0] == '−'));
        foreach (var (language, number) in ((string, string)[])[("en", "1.23K"), ("de", "1,23K")])
        {
            Texts.SetLanguage(language);
            Engine.Play(1);
            Battle.ShowTextDamage(1230, false, default);
            Assert.Contains(number, GetNumbers());
        }
    }

    [Fact]
    public void DamageNumbersDoNotOverlapEachOtherOrAllies()
    {
        StartStage(1, 1);
        KillAllEnemies();
        Engine.Play(1);
        for (var hit = 0; hit < 8; hit++)
            Battle.ShowTextDamage(1234 + hit, false, new(4.8f - 0.3f * hit, 2));
        Rect[] areas =
        [
            .. Engine
                .FindAll<TextDamage>()
                .Where(static number => number.Node.ActiveInHierarchy)
                .Select(static number => Rect.FromCentre(number.Node.WorldPosition, ((FieldText)number.Node).Size)),
        ];
        Assert.Equal(8, areas.Length);
        Assert.All(
            areas,
            area =>
                Assert.Single(
                    areas,
                    other =>
                        area.X < other.Right && other.X < area.Right && area.Y < other.Bottom && other.Y < area.Bottom
                )
        );
        Assert.All(areas, static area => Assert.True(area.Right < Field.Width / 2 - 90 * Field.InterfaceUnit));
    }

    [Fact]
    public void ProgressBarMarksBossWaves()
    {
        var stage = new LevelModel
        {
            listWaveLevel =
            [
                .. Enumerable
                    .Range(0, 4)
                    .Select(wave => new WaveModel { listEnemy = [new() { isBoss = wave is 1 or 3 }] }),
            ],
        };
        var bar = new LevelWaveControl();
        for (var round = 0; round < 2; round++)
        {
            bar.SetupWave(stage, 0);
            Engine.Step(1 / 60f);
            Assert.Equal(2, bar.FindAll<Image>().Count(image => image.Icon?.PictureKey == "bosses/20-butcher-king"));
        }
    }

    /// <summary>Unlocks the battle items and gives the player two of the item with the ID 3.</summary>
    static void UnlockBattleItems()
    {
        Player.zoneID = 4;
        Player.stageID = 6;
        Player.Tutorial = 9;
        SkillManager.instance.GetSkillItemDBModel(3).numb = 2;
    }

    /// <summary>The battle already runs while the castle gate still covers it.</summary>
    [Fact]
    public void KeysHaveNoEffectBehindGate()
    {
        UnlockBattleItems();
        BattleMode.Start(new CampaignMode(new StageId(1, 1)));
        for (var frames = 0; frames < 60; frames++)
        {
            Input.PressKey(Key.Q);
            Engine.Step(1 / 60f);
        }
        Assert.Equal((GameStatus.Play, 2), (Battle.gameStatus, SkillManager.instance.GetSkillItemDBModel(3).numb));
    }

    [Fact]
    public void KeysTriggerBattleButtons()
    {
        UnlockBattleItems();
        StartStage(1, 1);
        Engine.Play(5);
        void PressAndStep(Key key)
        {
            Input.PressKey(key);
            Engine.Play(0.1);
        }
        var skill = Engine.Find<SkillInGameControl>()!;
        PressAndStep(Key.One);
        Assert.True(skill.isUsedSkill);
        PressAndStep(Key.Q);
        Assert.Equal(1, SkillManager.instance.GetSkillItemDBModel(3).numb);
        foreach (var open in (bool[])[true, false])
        {
            PressAndStep(Key.Space);
            Assert.Equal(open, Engine.Find<BattleHud>()!.Upgrades.Active);
        }
        PressAndStep(Key.Space);
        PressAndStep(Key.Back);
        Assert.Equal((false, GameStatus.Play), (Engine.Find<BattleHud>()!.Upgrades.Active, Battle.gameStatus));
        PressAndStep(Key.Back);
        Assert.Equal(GameStatus.Pause, Battle.gameStatus);
    }

    /// <summary>Returns the key that the tooltip of a button names, or null.</summary>
    static Key? FindKeyInTooltip(Pressable button)
    {
        IHover tooltip = button.AttachedComponents.OfType<Tooltip>().Single();
        tooltip.OnHover(true);
        var lines = Engine.FindAll<Label>().Select(static label => label.Text.Split('\n')[^1]).ToArray();
        tooltip.OnHover(false);
        Engine.Step(1 / 60f);
        return Enum.GetValues<Key>()
            .Where(static key => key >= Key.Q)
            .Cast<Key?>()
            .SingleOrDefault(key => lines.Contains(Texts.Localize("battle_key", Input.GetName(key!.Value))));
    }

    /// <summary>A used-up item and the skills of a fallen hero keep their keys, and so do the buttons after them.</summary>
    [Fact]
    public void TooltipNamesKeyThatUsesButton()
    {
        const int Fallen = 1;
        UnlockBattleItems();
        foreach (var item in (int[])[5, 6, 7])
            SkillManager.instance.GetSkillItemDBModel(item).numb = 1;
        foreach (var (slot, hero) in ((int, int)[])[(0, Fallen), (1, 10), (2, 13)])
        {
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
            Owned.GetMainHeroWithId(hero)!.evolutionLevel = 4;
            Squad.SetHero(slot, hero);
        }
        StartStage(1, 1);
        Engine.Play(5);
        Input.MovePointer(Screen.SizeInPixels / 2);
        Castle.listMainHero[0].mainHeroController!.OnHeroDie();
        Pressable[] buttons = [.. Engine.FindAll<SkillButton>(), .. Engine.FindAll<BattleItemButton>()];
        foreach (var button in buttons)
        {
            Pressable[] expected = button.Find<SkillInGameControl>() is { curHero.charID: Fallen } ? [] : [button];
            var usedBefore = buttons.Where(IsUsed).ToArray();
            Input.PressKey(FindKeyInTooltip(button)!.Value);
            Engine.Step(1 / 60f);
            Assert.Equal(expected, buttons.Where(IsUsed).Except(usedBefore));
        }

        static bool IsUsed(Pressable button) =>
            button is BattleItemButton { Item.CooldownFractionLeft: > 0 }
            || button.Find<SkillInGameControl>() is { isUsedSkill: true };
    }

    [Fact]
    public void TooltipsOfPassiveAndLockedSkillsNameNoKey()
    {
        BattleMode.Current = new TrialMode(10);
        Scenes.LoadNow(TrialMode.TrialScene);
        Engine.Play(8);
        Assert.Equal([Key.One, null, null], Engine.FindAll<SkillButton>().Select(FindKeyInTooltip));
    }

    /// <summary>The box shows all items, so the first one isn't always the one that the key uses.</summary>
    [Fact]
    public void ItemKeysUseNothingWhileItemBoxCoversRow()
    {
        UnlockBattleItems();
        StartStage(1, 1);
        var hud = Engine.Find<BattleHud>()!;
        foreach (var expectedStock in (int[])[2, 1])
        {
            hud.ToggleItemBox();
            Input.PressKey(Key.Q);
            Engine.Play(0.1);
            Assert.Equal(expectedStock, SkillManager.instance.GetSkillItemDBModel(3).numb);
        }
    }

    [Fact]
    public void SkillsStayVisibleUntilUpgradesCoverThem()
    {
        StartStage(1, 1);
        var hud = Engine.Find<BattleHud>()!;
        var row = hud.Skills.Node.Parent!;
        hud.ToggleUpgrades();
        Engine.Step(1 / 60f);
        Assert.True(row.Alpha > 0.9f);
        Engine.Play(0.3);
        Assert.Equal(0, row.Alpha);
        hud.ToggleUpgrades();
        Assert.Equal(1, row.Alpha);
    }

    /// <summary>If the panel stayed open behind the upgrades, the next Back key would only close the panel.</summary>
    [Fact]
    public void UpgradesReplaceAutoPanel()
    {
        UnlockBattleItems();
        StartStage(1, 1);
        var hud = Engine.Find<BattleHud>()!;
        hud.listItemObj.AutoButton.Button.Click();
        Assert.NotNull(Engine.Find<AutoPanel>());
        Input.PressKey(Key.Space);
        Engine.Play(0.3);
        Assert.True(hud.Upgrades.Active);
        PressBack();
        Assert.Equal((false, GameStatus.Play), (hud.Upgrades.Active, Battle.gameStatus));
        Assert.Null(Engine.Find<AutoPanel>());
    }

    [Fact]
    public void BackKeyCancelsPlacementBeforeItPausesBattle()
    {
        const int Barrier = 9;
        UnlockBattleItems();
        SkillManager.instance.GetSkillItemDBModel(Barrier).numb = 1;
        StartStage(1, 1);
        Engine.Find<ItemBar>()!.GetOrAddButton(Barrier).Click();
        Engine.Play(0.1);
        Assert.NotNull(PlacementPreview.PreviewAwaitingTouch);
        PressBack();
        Assert.Null(PlacementPreview.PreviewAwaitingTouch);
        Assert.Equal(GameStatus.Play, Battle.gameStatus);
        PressBack();
        Assert.Equal(GameStatus.Pause, Battle.gameStatus);
    }

    [Theory]
    [InlineData(0.1, 1, false), InlineData(0.6, 2, true)]
    public void LongPressOnItemShowsItsDescription(double seconds, int stock, bool isDescribed)
    {
        UnlockBattleItems();
        StartStage(1, 1);
        var button = Engine.Find<ItemBar>()!.GetOrAddButton(3);
        (button.Space as Canvas)!.UpdateLayout();
        var at = button.PointToScreen(button.Size / 2);
        Input.Press(at);
        Engine.Play(seconds);
        Assert.Equal(
            isDescribed,
            IsShown("battle_item_3_des")
                || Engine
                    .FindAll<Label>()
                    .Any(static label =>
                        label.Text.StartsWith(Texts.Localize("battle_item_3_des"), StringComparison.Ordinal)
                    )
        );
        Input.Release(at);
        Assert.Equal(stock, SkillManager.instance.GetSkillItemDBModel(3).numb);
    }

    /// <summary>The taps of a touchpad may begin and end in the same frame.</summary>
    [Fact]
    public void QuickTapDuringCooldownShowsDescription()
    {
        UnlockBattleItems();
        StartStage(1, 1);
        var button = Engine.Find<ItemBar>()!.GetOrAddButton(3);
        for (var i = 0; i < 2; i++)
        {
            Input.Tap(button);
            Engine.Play(0.5);
        }
        Assert.Contains(
            Engine.FindAll<Label>(),
            static label => label.Text.StartsWith(Texts.Localize("battle_item_3_des"), StringComparison.Ordinal)
        );
    }

    [Fact]
    public void BackgroundFillsThreeScreens()
    {
        BattleMode.Start(new CampaignMode(new StageId(1, 1)));
        Engine.Play(2);
        var widths = Engine
            .FindAll<Sprite>()
            .Where(static sprite => sprite.Picture?.Key.EndsWith("-side", StringComparison.Ordinal) ?? false)
            .GroupBy(static sprite => sprite.Picture!.Key)
            .Select(static pieces => Field.Width + pieces.Sum(static piece => piece.Width))
            .ToArray();
        Assert.Equal(2, widths.Length);
        Assert.All(widths, static width => Assert.True(width >= Field.Height * 3 * 16 / 9));
    }
}
