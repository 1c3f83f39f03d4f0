namespace Tolvane.QV.Home;

public sealed partial class SplashController
{
    const double MaxDrawSeconds = 1;

    /// <summary>
    /// The pictures of the first popups and of the home screen. They are loaded in advance, so that they don't appear
    /// late.
    /// </summary>
    static readonly string[] firstPictures =
    [
        "ui/gate",
        "ui/seal",
        "effects/crown",
        "ui/popup",
        "ui/panel",
        "ui/ribbon",
        "ui/close",
        "ui/chip",
        "ui/bar-track",
        "ui/bar-fill",
        "ui/button-primary",
        "ui/button-secondary",
        "ui/button-disabled",
        "ui/tab-bar",
        "ui/tab",
        "scene/city-01",
    ];

    /// <summary>
    /// The steps that load the game, each with the localisation key of the text to show. They must run in this order,
    /// because each needs the ones before it.
    /// </summary>
    (string TextKey, Action Load)[] LoadingSteps =>
        [
            ("loading_gate", () => PlayerManager.GetInstance().GetPlayerData()),
            ("loading_gate", () => GameStageManager.GetInstance()),
            ("loading_wall", () => CastleManager.GetInstance()),
            ("loading_wall", () => DailyEventManager.GetInstance()),
            ("loading_wall", () => CannonManager.GetInstance()),
            ("loading_wall", () => CraftManager.GetInstance()),
            ("loading_wall", () => LootBoxManager.GetInstance()),
            ("loading_wall", () => SkillManager.instance.GetListSkillItemDBModel()),
            ("loading_heroes", DevuriSaveGameManager.instance.InitAllData),
            ("loading_heroes", StartNewDayIfDue),
            ("loading_heroes", () => SaleOffManager.GetInstance()),
            ("loading_heroes", () => IAPMoneyController.Instance().InitializePurchasing()),
        ];

    IEnumerator<Wait> Load()
    {
        RemovePreviousGameData();
        SaveGameTolvaneManager.ApplyDownloadedSave();
        GameLanguage.Selected.Select();
        SetFrameRate(Device.MemoryMegabytes);
        AntiCheatManager.GetInstance();
        SaveChoice.CheckForNewerSave();
        RemoteSettingSaveGame.GetInstance();
        // Wait for the title picture, which is the largest of all, before showing anything.
        var title = Art.Prepare([
            Art.Get("scene/title"),
            Art.GetTitlePicture(Texts.Localize("game_name")),
            Art.Get("ui/ribbon"),
        ]);
        for (var end = Time.RealSeconds + MaxDrawSeconds; !title.IsDone && Time.RealSeconds < end; )
            yield return Wait.Frame;
        view.FadeTo(1, Style.OpenSeconds).InRealTime();
        // The next steps may take seconds on a slow computer. Show the title first, so that the game doesn't seem to hang.
        yield return Wait.RealSeconds(Style.OpenSeconds);
        yield return Wait.Frame;
        MainController.GetInstance();
        yield return Wait.For(CheckSave());
        if (isLeaving)
            yield break;
        StartAds();
        SoundManager.GetInstance().PlayBackgroundMusicOutGame();
        var drawing = Art.Prepare(firstPictures.Select(Art.Get));
        var progress = 0f;
        var boot = GameDataManager.GameDataManagerGetDataStart();
        for (var hasMore = true; hasMore; )
        {
            hasMore = boot.MoveNext();
            view.ShowProgress(progress += 0.08f, "loading_plans");
            yield return Wait.Frame;
        }
        var steps = LoadingSteps;
        foreach (var (textKey, load) in steps)
        {
            view.ShowProgress(progress += (0.9f - progress) / steps.Length, textKey);
            // New text can appear one frame late, and the next step may block the following frame. So wait for two
            // frames.
            yield return Wait.Frame;
            yield return Wait.Frame;
            load();
        }
        for (var end = Time.RealSeconds + MaxDrawSeconds; !drawing.IsDone && Time.RealSeconds < end; )
        {
            view.ShowProgress(0.9f + drawing.Progress * 0.1f, "loading_heroes");
            yield return Wait.Frame;
        }
        if (SaveFolder.HadUnreadableFile)
            yield return Wait.For(WaitForFiles());
        else
            Finish();
    }

    static void StartAds()
    {
        Ads.Instance.Video.Load();
        Ads.Instance.Interstitial.Load();
        Ads.Instance.Banner.Load();
    }

    /// <summary>
    /// Starts a new day if one has begun since the last visit, and records how long the player was away. If this fails,
    /// only logs the error, so that the player can still play.
    /// </summary>
    void StartNewDayIfDue()
    {
        _timeNow = AntiCheatManager.GetInstance()._timeNow;
        try
        {
            CheckDailyLogin(_timeNow);
            MainController.RestoreStamina();
        }
        catch (Exception e)
        {
            Log.Error($"Cannot start the new day, the game continues without it: {e}");
        }
    }
}
