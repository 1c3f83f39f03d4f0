namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of a battle with four heroes, and of the popups that can open over it.</summary>
sealed class BattleSamples : ISamples
{
    static readonly int[] squad = [1, 2, 6, 13];

    public void AddSamples()
    {
        Gallery.Add("battle/field", static () => CreateBattle(), 14);
        Gallery.Add(
            "battle/many-bosses",
            static () =>
            {
                PrepareBattle();
                return BattleScene.Build("GamePlayScene", new CampaignMode(new StageId(33, 10)));
            },
            4.6f
        );
        Gallery.Add("battle/lesson", static () => BattleScene.Build("TutorialScene", new FirstBattleMode()), 10);
        Gallery.Add(
            "battle/upgrade-lesson",
            static () =>
            {
                Player.zoneID = 2;
                Player.money = 5000;
                return CreateBattle(
                    static () => GamePlayController.instance!.listItemObj.UpgradeButton.Button.Click(),
                    introducedFeatures: Feature.Auto
                );
            },
            16
        );
        Gallery.Add(
            "battle/auto-new",
            static () =>
            {
                Player.zoneID = 2;
                Player.stageID = 6;
                return CreateBattle(introducedFeatures: Feature.Strengthening);
            },
            20
        );
        Gallery.Add(
            "battle/tap-hint",
            static () => CreateBattle(static () => BattleTutorials.Show(BattleHint.AutoTapper)),
            14
        );
        Gallery.Add(
            "battle/skill-hint",
            static () => CreateBattle(static () => BattleTutorials.Show(BattleHint.HeroSkill)),
            16
        );
        Gallery.Add("battle/trial", static () => BattleScene.Build("TrialScene", new TrialMode(10)), 16);
        Gallery.Popup(
            "battle/trial-won",
            static () =>
            {
                BattleMode.Current = new TrialMode(10);
                Player.zoneID = 2;
                Player.stageID = 1;
                PopupManager.Open<PopupTrialWin>();
            },
            3
        );
        Gallery.Popup(
            "battle/first-won",
            static () =>
            {
                BattleMode.Current = new FirstBattleMode();
                PopupManager.Open<PopupTutorialWin>();
            },
            3
        );
        Gallery.Add(
            "battle/pause",
            static () => CreateBattle(static () => GamePlayController.instance?.OpenPauseMenu()),
            9
        );
        Gallery.Add("battle/early", CreateEarlyBattle, 11);
        Gallery.Add(
            "battle/late",
            static () =>
                CreateLateBattle(static hud =>
                {
                    ApplyBuffs(8, 9);
                    Repair(hud);
                }),
            12
        );
        Gallery.Add("battle/upgrades", static () => CreateLateBattle(static hud => hud.ToggleUpgrades()), 12);
        Gallery.Add(
            "battle/help",
            static () =>
                CreateBattle(static () =>
                {
                    HelpInGameControl.instance!.CreateHelpHP();
                    HelpInGameControl.instance.SendBird();
                }),
            12
        );
        foreach (var (page, name) in ((int, string)[])[(1, "weapons"), (2, "castle"), (3, "taps")])
            Gallery.Add(
                "battle/" + name,
                () =>
                    CreateLateBattle(hud =>
                    {
                        hud.Upgrades.SelectedTab = page;
                        hud.ToggleUpgrades();
                    }),
                12
            );
        Gallery.Add("battle/items", static () => CreateLateBattle(static hud => hud.ToggleItemBox()), 12);
        Gallery.Add(
            "battle/auto-tap",
            static () =>
                CreateLateBattle(static hud =>
                {
                    hud.listItemObj.AutoButton.Button.Click();
                    AutotapControl.instance!.AutoTapAction();
                }),
            12
        );
        Gallery.Add(
            "battle/auto-hands",
            static () => CreateLateBattle(static _ => PopupManager.Open<PopupAutoTapIAPUI>()),
            12
        );
        Gallery.Add(
            "battle/auto",
            static () => CreateLateBattle(static hud => hud.listItemObj.AutoButton.Button.Click()),
            12
        );
        Gallery.Add(
            "battle/strengthen",
            static () => CreateBattle(static () => GamePlayController.instance?.ShowPopupUpgrade(castleTab: false)),
            9
        );
        Gallery.Add(
            "battle/strengthen-late",
            static () =>
                CreateLateBattle(static _ =>
                {
                    Player.money = 3e10;
                    Player.scrap = 6.7e6;
                    foreach (var hero in Squad.Members)
                    {
                        hero.level = 260;
                        hero.evolutionLevel = 7;
                    }
                    GamePlayController.instance?.ShowPopupUpgrade(castleTab: false);
                }),
            9
        );
        Gallery.Add(
            "battle/strengthen-castle",
            static () => CreateLateBattle(static _ => GamePlayController.instance?.ShowPopupUpgrade(castleTab: true)),
            9
        );
        Gallery.Add(
            "battle/win",
            static () => CreateBattle(static () => GamePlayController.instance?.ShowPopupWin()),
            14
        );
        foreach (
            var (name, showHint) in ((string, Action)[])
                [("lesson", BattleTutorials.ShowTutorialNewHero), ("lesson-long", BattleTutorials.ShowTutorialCityTax)]
        )
            Gallery.Add(
                "battle/win-" + name,
                () =>
                    CreateBattle(
                        () =>
                        {
                            GamePlayController.instance?.ShowPopupWin();
                            showHint();
                        },
                        stageNumber: 5
                    ),
                18
            );
        Gallery.Add(
            "battle/win-gift",
            static () => CreateBattle(static () => GamePlayController.instance?.ShowPopupWin(), stageNumber: 5),
            15
        );
        Gallery.Add(
            "battle/win-last",
            static () => CreateBattle(static () => GamePlayController.instance?.ShowPopupWin(), StageId.Last.Number),
            15
        );
        Gallery.Add(
            "battle/lose",
            static () =>
                CreateLateBattle(static _ =>
                {
                    var castle = CastleIngameController.GetInstance()!;
                    GameStageManager.GetInstance().UnlockStage(1, 7);
                    foreach (var enemy in EnemyWaveManager.Instance!.listEnemy.ToArray())
                        castle.EnemyAttack(castle.blood / 8, 0, enemy);
                }),
            10
        );
        foreach (var scene in new[] { "GamePlay_NewUser", "GamePlay_City1", "GamePlayScene" })
            Gallery.Add(
                "scenes/" + scene,
                () =>
                {
                    PrepareBattle();
                    return Scenes.LoadNow(scene);
                },
                9
            );
    }

    /// <summary>Returns a battle in one of the first stages, with a single hero and few items.</summary>
    static Node CreateEarlyBattle()
    {
        GameItemManager.GetInstance().UnlockMainHero(squad[0], 1, 0);
        Squad.SetHero(0, squad[0]);
        Player.zoneID = 1;
        Player.stageID = 4;
        Player.Tutorial = 3;
        foreach (var item in (int[])[1, 2, 3])
            SkillManager.instance.GetSkillItemDBModel(item).numb = 1;
        return BattleScene.Build("GamePlay_NewUser", new CampaignMode(new StageId(1, 4)));
    }

    static void Repair(BattleHud hud)
    {
        CastleIngameController.GetInstance()!.EnemyAttack(900, 0, null);
        hud.listItemObj.listSkill[0].UsedSkill();
    }

    /// <summary>
    /// Gives the heroes in the current battle a fire rate buff from each of the allies with the given IDs. The allies
    /// don't have to be in the battle.
    /// </summary>
    static void ApplyBuffs(params int[] allyIds)
    {
        foreach (var ally in allyIds.Select(static id => Game.GetAlliesHeroWithID(id)!.Copy()))
        {
            ally.isSupport = true;
            CastleIngameController
                .GetInstance()!
                .BulfFromSkill(
                    new()
                    {
                        Kind = ally.charID == 9 ? SkillKind.Passive : SkillKind.Active,
                        skillTypes = SkillType.BulfAll,
                        targetType = SkillTarget.Hero,
                        duaration = 10,
                        atkRatePercent = 20,
                    },
                    ally
                );
        }
    }

    /// <summary>
    /// Returns a battle of an advanced player, who has unlocked all cannons and battle items.
    /// <paramref name="onBossAppeared"/> is called when a boss has appeared on the field.
    /// </summary>
    static Node CreateLateBattle(Action<BattleHud>? onBossAppeared = null)
    {
        foreach (var (item, stock) in ((int, int)[])[(2, 3), (3, 1), (4, 2), (9, 4)])
            SkillManager.instance.GetSkillItemDBModel(item).numb = stock;
        Player.zoneID = 9;
        Player.stageID = 10;
        Player.diamond = 500;
        Player.money = 184_000;
        Player.scrap = 9000;
        UpgradeSamples.LevelUpCannons(220, 160, 12, 10, 6, 4);
        return CreateBattle(() =>
        {
            EnemyWaveManager.Instance!.BossCallEnemySpawn(EnemyTemplates.All[21], new(0, 7), 22);
            onBossAppeared?.Invoke(Engine.Find<BattleHud>()!);
        });
    }

    /// <summary>
    /// Returns a battle with four heroes on a stage of the campaign. <paramref name="stageNumber"/> counts from 1
    /// through the whole campaign. <paramref name="onStarted"/> is called after eight seconds.
    /// </summary>
    /// <param name="introducedFeatures">
    /// The features whose introduction the player has already seen. If it is empty, they are <see cref="Feature.Auto"/>
    /// and <see cref="Feature.Strengthening"/>.
    /// </param>
    internal static Node CreateBattle(
        Action? onStarted = null,
        int stageNumber = 7,
        params ReadOnlySpan<Feature> introducedFeatures
    )
    {
        PrepareBattle(stageNumber, introducedFeatures);
        var scene = BattleScene.Build("GamePlay_City1", new CampaignMode(Game.curLevelSelect));
        if (onStarted is not null)
            scene.Add(new DelayedAction(8, onStarted));
        return scene;
    }

    /// <summary>
    /// Gives the player four heroes and selects a stage of the campaign for the next battle, without starting it.
    /// <paramref name="stageNumber"/> counts from 1 through the whole campaign.
    /// </summary>
    /// <param name="introducedFeatures">
    /// The features whose introduction the player has already seen. If it is empty, they are <see cref="Feature.Auto"/>
    /// and <see cref="Feature.Strengthening"/>.
    /// </param>
    internal static void PrepareBattle(int stageNumber = 7, params ReadOnlySpan<Feature> introducedFeatures)
    {
        foreach (var hero in squad)
            GameItemManager.GetInstance().UnlockMainHero(hero, 1, 0);
        foreach (var (slot, hero) in squad.Index())
            Squad.SetHero(slot, hero);
        Player.Tutorial = 9;
        foreach (
            var feature in introducedFeatures.Length > 0 ? introducedFeatures : [Feature.Auto, Feature.Strengthening]
        )
            SeenFeatures.MarkIntroduced(feature);
        BattleMode.Current = new CampaignMode(StageId.FromNumber(stageNumber));
    }
}
