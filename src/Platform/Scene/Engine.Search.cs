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
            var seen = view.Contains(component.Node.WorldPosition);
            if (seen ? visible.Add(component) : visible.Remove(component))
                NotifyVisibility(component, seen);
        }
    }

    // This is a separate method so that the lambda is only allocated when the visibility changes.
    static void NotifyVisibility(Component component, bool seen) =>
        component.RunSafely(() => component.CallVisibility(seen));

    /// <summary>Returns the first running component or active node of the given type, or null.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var component in running)
            if (component is T found && component.IsRunning)
                return found;
        return typeof(Node).IsAssignableFrom(typeof(T))
            ? GetActiveDescendants(Root).OfType<T>().FirstOrDefault()
            : null;
    }

    /// <summary>Returns all running components or active nodes of the given type.</summary>
    public static T[] FindAll<T>()
        where T : class =>
        typeof(Node).IsAssignableFrom(typeof(T))
            ? [.. GetActiveDescendants(Root).OfType<T>()]
            : [.. running.Where(static c => c is not null && c.IsRunning).OfType<T>()];

    static IEnumerable<Node> GetActiveDescendants(Node from)
    {
        foreach (var child in from.ChildNodes.ToArray())
        {
            if (!child.ActiveInHierarchy)
                continue;
            yield return child;
            foreach (var deeper in GetActiveDescendants(child))
                yield return deeper;
        }
    }
}
