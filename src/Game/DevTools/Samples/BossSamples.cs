namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the boss hunt, from the selection of a boss to the result.</summary>
sealed class BossSamples : ISamples
{
    public void AddSamples()
    {
        Gallery.Add("boss/hunt", static () => CreateBossSelection(34), 1.5f);
        Gallery.Add(
            "boss/hunt-talk",
            static () => CreateBossSelection(110, static () => BossSceneControl.instance!.NextAction()),
            12.5f
        );
        Gallery.Add(
            "boss/hunt-far",
            static () => CreateBossSelection(24, static () => BossSceneControl.instance!.NextAction()),
            3
        );
        Gallery.Add(
            "boss/hunt-skills",
            static () => CreateBossSelection(34, static () => PopupManager.Open<ListBossSkillUI>()),
            2.5f
        );
        Gallery.Add(
            "boss/hunt-limit",
            static () => CreateBossSelection(34, static () => PopupManager.Open<PopupBossHunterMaxDailyUI>()),
            2.5f
        );
        Gallery.Add("boss/hunt-begins", static () => CreateHunt(), 9);
        Gallery.Add("boss/hunt-enters", static () => CreateHunt(), 24.4f);
        Gallery.Add("boss/hunt-fight", static () => CreateHunt(), 38);
        Gallery.Add(
            "boss/hunt-won",
            static () => CreateHunt(static () => GamePlayController.instance!.ShowPopupWin()),
            17
        );
        Gallery.Add(
            "boss/hunt-lost",
            static () => CreateHunt(static () => GamePlayController.instance!.Lose(), seconds: 30),
            34
        );
        Gallery.Add("boss/event-fight", static () => CreateEventBattle(), 24);
        Gallery.Add("boss/event", static () => CreateEventTab(signedIn: true), 4);
        Gallery.Add("boss/event-guest", static () => CreateEventTab(), 4);
        Gallery.Add(
            "boss/event-exchange",
            static () => CreateEventTab(static tab => tab.Node.FindAll<SegmentedControl>().Last().SelectedIndex = 1),
            4
        );
        Gallery.Add(
            "boss/event-exchange-one",
            static () =>
                CreateEventTab(static _ =>
                    PopupManager.Open<PopupExchangeUI>().ShowPopupConfirm(BossExchange.Prizes[0])
                ),
            4
        );
        Gallery.Add(
            "boss/event-tickets",
            static () => CreateEventTab(static _ => PopupManager.Open<PopupOutTicketUI>()),
            4
        );
        Gallery.Add(
            "boss/event-start",
            static () => CreateEventTab(static _ => PopupManager.Open<PopupSelectBossUI>().ShowPopupBoss(3)),
            4
        );
        Gallery.Add(
            "boss/event-end",
            static () => CreateEventBattle(static () => GamePlayController.instance!.Lose()),
            22
        );
    }

    static Node CreateBossSelection(int wonStages, Action? action = null)
    {
        PreparePlayer(wonStages);
        var scene = BossSceneControl.CreateScene();
        if (action is not null)
            scene.Add(new DelayedAction(1, action));
        return scene;
    }

    static void PreparePlayer(int wonStages)
    {
        BattleSamples.PrepareBattle();
        Player.zoneID = wonStages / 10 + 1;
        Player.stageID = wonStages % 10;
        Player.diamond = 1260;
        Player.bossHunterDaily = 1;
        CastleUpgrade.Castle.level = 10;
        Reward.Give(
            ((int[])[2, 4, 1, 3]).Select(static ally => new Reward(BonusItems.BonusItemType.AllyHero, Id: ally)),
            CurrencySource.Other
        );
        foreach (var (slot, ally) in Owned.listSupportCharacter.listCharacters.Index())
            AllyLineUp.SetAlly(slot + 1, ally);
        var hunter = BossHunterManager.GetInstance();
        hunter.listBossHunterDetailModel[0].star = 2;
        hunter.GetBossHunterDBModel(hunter.Bosses[0].bossID, 2).win = 3;
    }

    static Node CreateHunt(Action? action = null, double seconds = 8)
    {
        PreparePlayer(34);
        foreach (var hero in Owned.listMainCharacter.listCharacters)
            hero.level = 60;
        var scene = BattleScene.Build(
            BossHunterMode.HuntScene,
            new BossHunterMode(BossHunterManager.GetInstance().Bosses[0])
        );
        if (action is not null)
            scene.Add(new DelayedAction(seconds, action));
        return scene;
    }

    static Node CreateEventBattle(Action? action = null)
    {
        PreparePlayer(64);
        foreach (var hero in Owned.listMainCharacter.listCharacters)
            hero.level = 110;
        BossDamageDBAssetData.SetBossDamage(84_600, 1);
        var scene = BattleScene.Build(BossEventMode.EventScene, new BossEventMode(1));
        if (action is not null)
            scene.Add(new DelayedAction(18, action));
        return scene;
    }

    static Node CreateEventTab(Action<BossTabUI>? action = null, bool signedIn = false) =>
        HomeSamples.CreateHome(
            () =>
            {
                BossPointDBAssetData.SetBossPoint(12_400);
                BossTicketDBAssetData.SetBossTicket(3);
                var bossEvent = BossEventServerControl.GetInstance();
                void Show()
                {
                    var tab = PopupManager.Open<BossTabUI>();
                    action?.Invoke(tab);
                }
                if (signedIn)
                    SaveGameTolvaneManager.Instance.LoginWithUserName(
                        "晨星守卫",
                        _ =>
                        {
                            bossEvent.ReloadDataFromServer();
                            Show();
                        }
                    );
                else
                {
                    bossEvent.ReloadDataFromServer();
                    Show();
                }
            },
            wonStages: 64
        );
}
