namespace Tolvane.QV.DevTools;

/// <summary>The gallery samples of the endless mode: its tab, its battle and its popups.</summary>
sealed class EndlessSamples : ISamples
{
    const int Km = 12;
    const int PrestigePerk = 12;

    public void AddSamples()
    {
        Gallery.Add("endless/tab", static () => CreateTab(Km), 3);
        Gallery.Add("endless/tab-far", static () => CreateTab(112), 3);
        Gallery.Add("endless/tab-over", static () => CreateTab(Km, round: 0), 3);
        Gallery.Add(
            "endless/tab-claim",
            static () =>
                CreateTab(
                    Km,
                    static () => Engine.FindAll<PrimaryButton>().First(static button => button.Text == "claim").Click(),
                    round: 0
                ),
            9
        );
        Gallery.Add(
            "endless/prize",
            static () => CreateTab(Km, static () => Engine.FindAll<BonusItemUI>().ElementAt(3).Click()),
            5
        );
        Gallery.Add("endless/away", static () => CreateTab(Km, hoursAway: 9), 3);
        Gallery.Add(
            "endless/level-start",
            static () =>
                CreateTab(
                    Km,
                    static () =>
                        Engine.FindAll<PrimaryButton>().First(static button => button.Text == "endless_go").Click()
                ),
            5
        );
        Gallery.Add("endless/battle", static () => CreateBattle(Km), 14);
        Gallery.Add(
            "endless/battle-banner",
            static () =>
            {
                RemoteSettingSaveGame.GetInstance().bannerAds = true;
                Player.zoneID = 4;
                return CreateBattle(Km);
            },
            10
        );
        Gallery.Add(
            "endless/battle-far",
            static () => CreateBattle(131, static () => EndlessBoost.ExtendAll(1190)),
            16
        );
        Gallery.Add(
            "endless/battle-upgrades",
            static () => CreateBattle(Km, static () => Engine.Find<BattleHud>()!.ToggleUpgrades()),
            12
        );
        Gallery.Add(
            "endless/chief",
            static () => CreateBattle(Km, static () => DevuriEndlessManager.Instance!.AddBoss(1)),
            14
        );
        Gallery.Add(
            "endless/boosts",
            static () => CreateBattle(Km, static () => PopupManager.Open<PopupEndlessPointControl>()),
            10
        );
        Gallery.Add(
            "endless/shortcuts",
            static () => CreateBattle(2, static () => PopupManager.Open<PopupSkipLevelControl>().CheckLevel()),
            10
        );
        Gallery.Add(
            "endless/loot",
            static () => CreateBattle(Km, static () => PopupManager.Open<PopupLuckyLootBoxControl>()),
            10
        );
        Gallery.Add(
            "endless/prestige",
            static () =>
                CreateBattle(
                    112,
                    static () =>
                    {
                        DevuriSaveGameManager.instance.AddReSearchSkill(
                            GameAssetDataManager.GetInstance().GetReSearchSkillWithID(PrestigePerk)!,
                            4
                        );
                        NewRunConfirmation.AskPrestige();
                    }
                ),
            10
        );
        Gallery.Add(
            "endless/pause",
            static () => CreateBattle(Km, static () => GamePlayController.instance?.OpenPauseMenu()),
            10
        );
    }

    static void SetDistance(int km, int? round = null, double hoursAway = 0)
    {
        var savedRun = EndlessRun.SavedRun;
        savedRun.numbKm = km;
        savedRun.lastKmGo = km + 11;
        savedRun.timePlay = 8045;
        savedRun.endlessPoint = 240;
        savedRun.endlessCounter = round ?? EndlessRound.CurrentRound;
        savedRun.lastTimePlayEndless = SavedDate.Format(Now.AddHours(-hoursAway));
        Player.token = 29_700;
        Player.reSearchPoint = 860;
        Player.diamond = 1260;
    }

    static Node CreateTab(int km, Action? action = null, int? round = null, double hoursAway = 0)
    {
        var home = HomeSamples.CreateHome(() =>
        {
            SetDistance(km, round, hoursAway);
            EndlessSquad.SaveSquad(Owned.listMainCharacter.listCharacters);
            HomeController.instance!.ShowTab(Tabbar.Endless, true);
        });
        if (action is not null)
            home.Add(new DelayedAction(3, action));
        return home;
    }

    static Node CreateBattle(int km, Action? action = null)
    {
        SetDistance(km);
        BattleSamples.PrepareBattle();
        Player.zoneID = 6;
        Player.stageID = 4;
        var scene = BattleScene.Build(GameDataManager.EndlessScene, new EndlessMode(new EndlessLevelManager()));
        if (action is not null)
            scene.Add(new DelayedAction(9, action));
        return scene;
    }
}
