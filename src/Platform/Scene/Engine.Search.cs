namespace Tolvane.QV.Platform;

public static partial class Engine
{
    static readonly List<Component> visibilityListeners = [];
    static readonly HashSet<Component> visible = [];

    /// <summary>
    /// The distance in world units by which an object can be outside the view and still count as visible.
    /// </summary>
    const float VisibilityMargin = 0.6f;

    static void UpdateVisibility()
    {
        if (Camera.Main is not { } camera)
            return;
        var view = camera.VisibleArea.Expanded(VisibilityMargin);
        for (var i = visibilityListeners.Count - 1; i >= 0; i--)
        {
            var component = visibilityListeners[i];
            var isVisible = view.Contains(component.Node.WorldPosition);
            if (isVisible ? visible.Add(component) : visible.Remove(component))
                NotifyVisibility(component, isVisible);
        }
    }

    // This is a separate method so that the lambda is only allocated when the visibility changes.
    static void NotifyVisibility(Component component, bool isVisible) =>
        component.RunSafely(() => component.CallVisibility(isVisible));

    /// <summary>
    /// Returns the first running component or active node of the given type in the whole game, or null if there is
    /// none.
    /// </summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var component in running)
            if (component is T match && component.IsRunning)
                return match;
        return typeof(Node).IsAssignableFrom(typeof(T))
            ? GetActiveDescendants(Root).OfType<T>().FirstOrDefault()
            : null;
    }

    /// <summary>Returns all running components or active nodes of the given type in the whole game.</summary>
    public static T[] FindAll<T>()
        where T : class =>
        typeof(Node).IsAssignableFrom(typeof(T))
            ? [.. GetActiveDescendants(Root).OfType<T>()]
            : [.. running.Where(static c => c is not null && c.IsRunning).OfType<T>()];

    static IEnumerable<Node> GetActiveDescendants(Node node)
    {
        foreach (var child in node.ChildNodes.ToArray())
        {
            if (!child.ActiveInHierarchy)
                continue;
            yield return child;
            foreach (var descendant in GetActiveDescendants(child))
                yield return descendant;
        }
    }
}
