namespace Tolvane.QV.Frame;

/// <summary>
/// Opens the popups of the current scene and arranges them. When the scene changes, they are destroyed behind the
/// cover.
/// </summary>
public sealed class PopupManager : Component
{
    const int PopupSortingOrder = 100;

    static PopupManager? instance;
    static PopupManager Instance => instance.IfAlive() ?? CreateInstance();

    static PopupManager CreateInstance()
    {
        instance = new();
        Scenes.Current.Add(new Canvas("Popups") { SortingOrder = PopupSortingOrder, Components = [instance] });
        return instance;
    }

    static IEnumerable<BasePopup> All =>
        instance.IfAlive()?.Node.ChildNodes.Select(static node => node.Get<BasePopup>()).OfType<BasePopup>() ?? [];

    /// <summary>The topmost open popup, which receives touches and the back key. Null if no popup is open.</summary>
    public static BasePopup? Top => All.LastOrDefault(static popup => popup.IsOpen);

    /// <summary>The topmost open popup that fills the window, or null if none does.</summary>
    public static BasePopup? TopPage => All.LastOrDefault(static popup => popup is { IsOpen: true, FillsWindow: true });

    /// <summary>
    /// Returns whether a popup of the type <typeparamref name="T"/> is open, even if another popup covers it.
    /// </summary>
    public static bool IsOpen<T>()
        where T : BasePopup => All.Any(static popup => popup is T { IsOpen: true });

    /// <summary>Whether an open popup prevents a new day from starting in the game.</summary>
    public static bool DelaysNewDay => All.Any(static popup => popup is { IsOpen: true, DelaysNewDay: true });

    /// <summary>
    /// Opens a popup of the type <typeparamref name="T"/> above all others, and returns it so that you can set its
    /// content.
    /// </summary>
    public static T Open<T>()
        where T : BasePopup, new()
    {
        var popup = All.OfType<T>().FirstOrDefault(static popup => popup.HidesOnClose);
        if (popup is null)
            Instance.Node.Add((popup = BasePopup.Create<T>()).Node);
        popup.Open();
        return popup;
    }

    /// <summary>Closes all popups. Use it before you open another page for the player.</summary>
    public static void CloseAll()
    {
        foreach (var popup in All.ToList())
            popup.Close();
    }

    /// <summary>Adds a widget above the open popups, such as a short message that disappears automatically.</summary>
    internal static void AddFloating(Widget widget) => Instance.Node.Add(widget);

    protected override void OnLateFrame()
    {
        var top = Top;
        foreach (var popup in All)
            popup.UpdateBackdrop(popup == top);
    }
}
