namespace Tolvane.QV.DevTools;

/// <summary>Every registered popup as it opens, and the frame's own ones with texts in them.</summary>
sealed class FrameSamples : ISamples
{
    public void Add()
    {
        foreach (var type in PopupTemplates.Known) Gallery.Add("popups/" + type.Name, () => Shown(type));
        Gallery.Add("frame/alert", () => Shown<AlertController>(typeof(PopupSystemsAlert), a => a.ShowAlert("", Texts.Of("alert_pass_level", "1-10"), Signs.Lock)));
        Gallery.Add("frame/confirm", () => Shown<PopupConfirmController>(typeof(PopupSystemsConfirm), c => c.ShowPopupConfirm("buy", Texts.Of("alert_exchange_cash", "20,000", Texts.Of("coin"), 100), "buy", "cancel", true, Signs.Coins)));
        Gallery.Add("frame/language", () => Shown<SettingController>(typeof(PopupSystemsSettings), s => s.ShowPopupLanguage()));
        Gallery.Add("frame/cover", Cover);
        // It may wait a second for its picture before it shows itself.
        Gallery.Add("scenes/" + SplashController.Scene, static () => Scenes.Open(SplashController.Scene), 1.5f);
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
    static Node Cover()
    {
        var cover = CoverSceneController.Make();
        cover.ShowCoverScene(true);
        return cover.Node;
    }
}
