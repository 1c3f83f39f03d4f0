namespace Tolvane.QV.Platform;

public static partial class Engine
{
    static readonly List<Component> visibilityListeners = [];
    static readonly HashSet<Component> visible = [];

    /// <summary>How far beyond the edge of the view an object still counts as seen, in world units.</summary>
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

    // Apart, so that only a change makes an object for the lambda.
    static void NotifyVisibility(Component component, bool seen) =>
        component.RunSafely(() => component.CallVisibility(seen));

    /// <summary>The first running component or active node of a type.</summary>
    public static T? Find<T>()
        where T : class
    {
        foreach (var component in running)
            if (component is T found && component.Running)
                return found;
        return typeof(Node).IsAssignableFrom(typeof(T)) ? Active(Root).OfType<T>().FirstOrDefault() : null;
    }

    public static T[] FindAll<T>()
        where T : class =>
        typeof(Node).IsAssignableFrom(typeof(T))
            ? [.. Active(Root).OfType<T>()]
            : [.. running.Where(static c => c is not null && c.Running).OfType<T>()];

    static IEnumerable<Node> Active(Node from)
    {
        foreach (var child in from.All.ToArray())
        {
            if (!child.ActiveInHierarchy)
                continue;
            yield return child;
            foreach (var deeper in Active(child))
                yield return deeper;
        }
    }
}
