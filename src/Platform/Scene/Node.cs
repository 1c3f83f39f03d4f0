namespace Tolvane.QV.Platform;

/// <summary>
/// An object of a scene: a place in the tree, components that make it act, and, in subclasses, a look.
/// Templates are methods that return a new node as one nested expression.
/// </summary>
public partial class Node : EngineObject
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool active = true;

    public Node(string name = "") => Name = name;

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public string Layer { get; set; } = "";
    public Node? Parent { get; private set; }

    /// <summary>Children in drawing order.</summary>
    public IReadOnlyList<Node> All => children;
    public Parts<Node> Children
    {
        init
        {
            foreach (var child in value)
                Add(child!);
        }
    }
    public Parts<Component> Components
    {
        init
        {
            foreach (var part in value)
                Add(part!);
        }
    }
    public IReadOnlyList<Component> AttachedComponents => components;

    /// <summary>The object's own switch.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed)
                return;
            active = value;
            UpdateActive();
        }
    }
    public bool ActiveInHierarchy { get; private set; }

    public T Add<T>(T child)
        where T : Node
    {
        child.SetParent(this);
        return child;
    }

    public Node Add(Component part)
    {
        part.Node = this;
        components.Add(part);
        if (ActiveInHierarchy)
            part.UpdateRunning(true);
        return this;
    }

    public T Attach<T>(T part)
        where T : Component
    {
        Add(part);
        return part;
    }

    /// <summary>Puts the object under another parent, keeping its local place.</summary>
    public void SetParent(Node? parent)
    {
        Parent?.RemoveChild(this);
        Parent = parent;
        parent?.children.Add(this);
        parent?.OnChildrenChanged();
        InvalidateTransform();
        UpdateActive();
    }

    internal bool IsWithin(Node root)
    {
        for (var node = this; node is not null; node = node.Parent)
            if (ReferenceEquals(node, root))
                return true;
        return false;
    }

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
                return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            parent.OnChildrenChanged();
        }
    }

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    /// <summary>The first component or node of a type on this object.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var part in components)
            if (part is T found && !part.Destroyed)
                return found;
        return null;
    }

    public T GetRequired<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"{Name} has no {typeof(T).Name}");

    /// <summary>The first component or node of a type on this object or below it.</summary>
    public T? Find<T>()
        where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if ((child as T ?? child.Find<T>()) is { } found)
                return found;
        return null;
    }

    public Node? Find(string name)
    {
        foreach (var child in children)
            if (child.Name == name)
                return child;
        foreach (var child in children)
            if (child.Find(name) is { } found)
                return found;
        return null;
    }

    public IEnumerable<T> FindAll<T>()
        where T : class
    {
        foreach (var part in components)
            if (part is T found)
                yield return found;
        foreach (var child in children)
        {
            if (child is T found)
                yield return found;
            foreach (var deeper in child.FindAll<T>())
                yield return deeper;
        }
    }

    /// <summary>Destroys the object at the end of the frame, or after some game seconds.</summary>
    public void Destroy(double after = 0) => Engine.DestroyLater(this, after);

    public void DestroyNow()
    {
        if (Destroyed)
            return;
        DestroyChildrenNow();
        foreach (var part in components.ToArray())
            part.End();
        // Whoever said good-bye may have called new ones to life here.
        DestroyChildrenNow();
        Tween.Stop(this);
        try
        {
            OnDestroyed();
        }
        catch (Exception e)
        {
            LogError(e);
        }
        Destroyed = true;
        ActiveInHierarchy = false;
        Parent?.RemoveChild(this);
    }

    void RemoveChild(Node child)
    {
        children.Remove(child);
        OnChildrenChanged();
    }

    public void DestroyChildrenNow()
    {
        for (var i = children.Count - 1; i >= 0; i--)
            children[i].DestroyNow();
    }

    /// <summary>For looks that own something native.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>The object came into a running scene or left it.</summary>
    protected virtual void OnActiveChanged(bool active) { }

    /// <summary>Children came, went or changed their order.</summary>
    protected virtual void OnChildrenChanged() { }

    /// <summary>Ends all movements, routines and delayed calls here and below.</summary>
    internal void StopEverything()
    {
        Tween.StopWithin(this);
        StopRoutinesAndCalls();
    }

    void StopRoutinesAndCalls()
    {
        for (var i = 0; i < components.Count; i++)
        {
            components[i].StopAllRoutines();
            components[i].CancelDelayedCalls();
        }
        for (var i = 0; i < children.Count; i++)
            children[i].StopRoutinesAndCalls();
    }

    internal void RemoveComponent(Component part)
    {
        part.End();
        components.Remove(part);
    }

    private protected virtual bool IsRoot => false;

    internal void UpdateActive()
    {
        var now = active && !Destroyed && (IsRoot || Parent is { ActiveInHierarchy: true });
        if (now == ActiveInHierarchy)
            return;
        ActiveInHierarchy = now;
        try
        {
            OnActiveChanged(now);
        }
        catch (Exception e)
        {
            LogError(e);
        }
        if (!now)
            Tween.StopEndless(this);
        // One of them may switch the object off again.
        for (var i = 0; i < components.Count && ActiveInHierarchy == now; i++)
        {
            if (!now)
                components[i].StopAllRoutines();
            components[i].UpdateRunning(now);
        }
        for (var i = 0; i < children.Count; i++)
            children[i].UpdateActive();
    }

    public override string ToString() => $"{GetType().Name} {Name}";
}
