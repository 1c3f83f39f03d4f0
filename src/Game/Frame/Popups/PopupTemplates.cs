namespace Tolvane.QV.Frame;

/// <summary>The screens of all popups, by the component that their openers ask for. Each subsystem registers its own.</summary>
public static class PopupTemplates
{
    static readonly Dictionary<Type, Func<Widget>> templates = [];

    public static void Register<T>(Func<Widget> template) where T : Component => templates[typeof(T)] = template;
    public static IEnumerable<Type> Known => templates.Keys;
    public static bool Has<T>() where T : Component => templates.ContainsKey(typeof(T));

    /// <summary>The whole window with a frame in its middle and the components that make it act.</summary>
    public static Widget Screen(Widget frame, params ReadOnlySpan<Component> components)
    {
        var screen = new Widget { Children = [frame] };
        foreach (var part in components) screen.Add(part);
        return screen;
    }

    /// <summary>A new hidden copy with the component on it.</summary>
    public static T Make<T>(Node parent) where T : Component, new() => (T)Make(typeof(T), parent);
    public static Component Make(Type type, Node parent)
    {
        if (!templates.TryGetValue(type, out var template)) throw new InvalidOperationException($"no popup template for {type.Name}");
        var node = template();
        node.Name = type.Name;
        node.Active = false;
        var part = node.Behaviours.FirstOrDefault(type.IsInstanceOfType) ?? node.Attach((Component)Activator.CreateInstance(type)!);
        parent.Add(node);
        return part;
    }
}
