namespace Tolvane.QV.Frame;

/// <summary>The popups of the scene, the last opened on top. They go with their scene, behind the cover.</summary>
public sealed class PopupManager : Component
{
    const int Above = 100;

    static PopupManager? instance;
    static PopupManager Layer => instance.IfAlive() ?? Make();

    static PopupManager Make()
    {
        instance = new();
        Scenes.Current.Add(new Canvas("Popups") { SortingOrder = Above, Components = [instance] });
        return instance;
    }

    static IEnumerable<BasePopup> All =>
        instance.IfAlive()?.Node.All.Select(static node => node.Get<BasePopup>()).OfType<BasePopup>() ?? [];

    /// <summary>The one that takes touches and the back key.</summary>
    public static BasePopup? Top => All.LastOrDefault(static popup => popup.IsOpen);

    /// <summary>Also below others, such as a question that it asks.</summary>
    public static bool IsOpen<T>()
        where T : BasePopup => All.Any(static popup => popup is T { IsOpen: true });

    /// <summary>Whether one that is open holds back the next day.</summary>
    public static bool DelaysNewDay => All.Any(static popup => popup is { IsOpen: true, DelaysNewDay: true });

    /// <summary>Opens a popup above the others and gives it back for its data.</summary>
    public static T Open<T>()
        where T : BasePopup, new()
    {
        var popup = All.OfType<T>().FirstOrDefault(static popup => popup.HidesOnClose);
        if (popup is null)
            Layer.Node.Add((popup = BasePopup.Create<T>()).Node);
        popup.Open();
        return popup;
    }

    /// <summary>For whoever leads the player elsewhere.</summary>
    public static void CloseAll()
    {
        foreach (var popup in All.ToList())
            popup.Close();
    }

    /// <summary>A line that goes by itself and stands in nobody's way.</summary>
    internal static void AddFloating(Widget line) => Layer.Node.Add(line);

    protected override void OnLateFrame()
    {
        var top = Top;
        foreach (var popup in All)
            popup.UpdateBackdrop(popup == top);
    }
}
