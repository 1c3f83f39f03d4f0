namespace Tolvane.QV.Frame;

/// <summary>
/// The popups of the home scene: each is made once and reused, the top one is current, and after a dimmed one opens
/// nothing opens or closes for a moment. The subsystems add their own openers to this class.
/// </summary>
public sealed partial class GamePopupController : Component
{
    const double LockSeconds = 0.4;

    readonly Dictionary<Type, Component> made = [];
    readonly Dim blackFilter = new() { Active = false };

    static GamePopupController? instance;
    public static GamePopupController? GetInstance() => instance.Alive();

    public Node? curPopup { get; private set; }
    public bool isOpen { get; private set; }

    protected override void OnCreate()
    {
        instance = this;
        Node.Add(blackFilter);
    }

    public void HideBlackFilter() => blackFilter.Active = false;

    /// <summary>Opens the popup that carries the component, or none during the lock.</summary>
    public T? Open<T>(bool dims = true) where T : Component, new()
    {
        if (isOpen) return null;
        if (made.GetValueOrDefault(typeof(T)).Alive() is not T part) made[typeof(T)] = part = PopupTemplates.Make<T>(Node);
        curPopup = part.Node;
        part.Node.ToFront();
        if (dims) Run(Darken());
        PopupController.Open(part.Node);
        return part;
    }
    public T? Made<T>() where T : Component => made.GetValueOrDefault(typeof(T)).Alive() as T;

    IEnumerator<Wait> Darken()
    {
        blackFilter.Active = true;
        blackFilter.SiblingIndex = (curPopup.Alive()?.SiblingIndex ?? 1) - 1;
        isOpen = true;
        yield return Wait.Seconds(LockSeconds);
        isOpen = false;
    }

    public void ClosePopup()
    {
        if (isOpen) return;
        StopAll();
        if (curPopup.Alive() is { } popup)
        {
            if (popup.Get<PopupController>() is { } controller) controller.ClosePopup(); else popup.Active = false;
        }
        // A page may lie below, such as the map below a stage.
        curPopup = Node.All.LastOrDefault(below => below != curPopup && below != blackFilter && below is { Active: true } && below.Get<PopupController>() is not { Closing: true });
        Run(Brighten());
    }
    IEnumerator<Wait> Brighten()
    {
        yield return Wait.EndOfFrame;
        HideBlackFilter();
    }

    public bool CloseCurrentPopup()
    {
        if (curPopup.Alive() is not { ActiveInHierarchy: true }) return false;
        ClosePopup();
        return true;
    }
}
