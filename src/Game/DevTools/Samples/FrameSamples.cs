namespace Tolvane.QV.DevTools;

/// <summary>Every registered popup that shows itself as it opens, and the frame's own ones with texts in them.</summary>
sealed class FrameSamples : ISamples
{
    /// <summary>Blank until their opener fills them; their subsystems' samples show them so.</summary>
    static readonly HashSet<Type> filledByOpener =
    [
        typeof(PopupSystemsAlert), typeof(PopupSystemsConfirm), typeof(PopupSystemsClaimItems),
        typeof(ChangeItemUI), typeof(ListItemFusionUI), typeof(QuickFusionItemUI), typeof(RecycleListItemUI),
        typeof(HeroDetailUI), typeof(DevuriEvolutionHeroUI), typeof(SkillDetailUI), typeof(CityMapDetailUI), typeof(RaidLevelController),
    ];

    public void Add()
    {
        foreach (var type in PopupTemplates.Known.Where(static type => !filledByOpener.Contains(type))) Gallery.Add("popups/" + type.Name, () => Shown(type));
        Gallery.Add("frame/alert", () => Shown<AlertController>(typeof(PopupSystemsAlert), a => a.ShowAlert("", Texts.Of("alert_pass_level", "1-10"), Signs.Lock)));
        Gallery.Add("frame/confirm", () => Shown<PopupConfirmController>(typeof(PopupSystemsConfirm), c => c.ShowPopupConfirm("buy", Texts.Of("alert_exchange_cash", "20,000", Texts.Of("coin"), 100), "buy", "cancel", true, Signs.Coins)));
        Gallery.Add("frame/language", () => Shown<SettingController>(typeof(PopupSystemsSettings), s => s.ShowPopupLanguage()));
        Gallery.Add("frame/cover", Cover);
        // It may wait a second for its picture before it shows itself.
        Gallery.Add("scenes/" + SplashController.Scene, static () => Scenes.Open(SplashController.Scene), 1.5f);
        Gallery.Add("frame/start", Start, 5);
        Gallery.Add("frame/curve", () => new CurvedLineRenderer
        {
            lineWidth = 0.3f,
            Children = [.. new (float X, float Y)[] { (-3, -7), (2, -4), (-2, 0), (3, 3), (0, 7) }.Select(at => new CurvedLinePoint { Position = new(at.X, at.Y) })],
        });
        Gallery.Add("frame/map-lines", () =>
        {
            var map = new MapLineDrawer();
            map.AddPoint();
            return map;
        });
        Gallery.Add("frame/auto-hide", () =>
        {
            var alert = AlertAutoHideControl.Template();
            alert.Need<AlertAutoHideControl>().ShowAlert("alert_out_food");
            return alert;
        }, 0.4f);
    }

    static Widget Shown(Type type) => Shown<Component>(type, static _ => { });
    static Widget Shown<T>(Type type, Action<T> fill) where T : Component
    {
        var page = new Widget { Children = [new Scenery("scene/city-01"), new Dim()] };
        var popup = PopupTemplates.Make(type, page).Node;
        popup.Active = true;
        fill(popup.Need<T>());
        return page;
    }
    /// <summary>The title as a player sees it who has been here before.</summary>
    static Node Start()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1, 0);
        Player.Tutorial = 9;
        PlayerManager.GetInstance().SavePlayerData();
        MainThreadDispatcher.Instance.Finish();
        return Scenes.Open(SplashController.Scene);
    }
    static Node Cover()
    {
        var cover = CoverSceneController.Make();
        cover.ShowCoverScene(true);
        return cover.Node;
    }
}
