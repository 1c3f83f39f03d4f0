namespace Tolvane.QV.Frame;

/// <summary>Makes popups from their templates, on a canvas of its own that outlives the scenes, and darkens what lies behind the top one.</summary>
public sealed class PopupManager : Component
{
    const int Above = 100;

    readonly Widget parent = new("parent");
    readonly Dim transparent = new() { Active = false };

    /// <summary>The canvas with the manager on it, made on first use.</summary>
    public static PopupManager Instance => Stage.Find<PopupManager>() ?? Make();
    static PopupManager Make()
    {
        var manager = new PopupManager();
        Scenes.Kept.Add(new Canvas("PopupManager") { SortingOrder = Above, Components = [manager], Children = [manager.parent] });
        manager.parent.Add(manager.transparent);
        return manager;
    }

    /// <summary>A new copy of the template; nothing is reused. It is hidden until somebody shows it.</summary>
    public static T CreateNewInstance<T>() where T : BasePopup, new() => PopupTemplates.Make<T>(Instance.parent);
    public static T Open<T>() where T : BasePopup, new()
    {
        var popup = CreateNewInstance<T>();
        popup.Show();
        return popup;
    }

    /// <summary>The popup that the player sees on top, if any.</summary>
    public BasePopup? Top
    {
        get
        {
            for (var i = parent.All.Count - 1; i >= 0; i--)
                if (parent.All[i] is { Active: true } node && node.Get<BasePopup>() is { } popup && node.Get<PopupController>() is not { Closing: true }) return popup;
            return null;
        }
    }

    /// <summary>The dark sheet follows the top popup, whichever way that was opened or closed.</summary>
    protected override void OnLateFrame()
    {
        var top = Top;
        transparent.Active = top is { Dims: true };
        if (top is null || transparent.SiblingIndex == top.Node.SiblingIndex - 1) return;
        transparent.SiblingIndex = 0;
        transparent.SiblingIndex = top.Node.SiblingIndex - 1;
    }
}
