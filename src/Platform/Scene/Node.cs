namespace Tolvane.QV.Platform;

/// <summary>
/// An object of a scene. It has a position, child nodes, and components that define its behaviour. Subclasses such as
/// <see cref="Sprite"/> draw something.
/// </summary>
public partial class Node : EngineObject
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool active = true;

    public Node(string name = "") => Name = name;

    public string Name { get; set; }

    /// <summary>
    /// The kind of node, such as "Bullet". Colliders of two nodes with the same tag ignore each other. This also
    /// applies to two nodes without a tag.
    /// </summary>
    public string Tag { get; set; } = "";

    /// <summary>
    /// The layer to which the node belongs, such as "Enemy". A physics query can be limited to one layer. Empty if the
    /// node has no layer.
    /// </summary>
    public string Layer { get; set; } = "";
    public Node? Parent { get; private set; }

    /// <summary>The child nodes in drawing order, from back to front.</summary>
    public IReadOnlyList<Node> ChildNodes => children;

    /// <summary>
    /// The child nodes to add in an object initialiser, as in <c>Children = [a, b]</c>. Null entries are ignored. To
    /// read the children, use <see cref="ChildNodes"/>.
    /// </summary>
    public Parts<Node> Children
    {
        init
        {
            foreach (var child in value)
                Add(child!);
        }
    }

    /// <summary>
    /// The components to add in an object initialiser, as in <c>Components = [a, b]</c>. Null entries are ignored. To
    /// read the components, use <see cref="AttachedComponents"/>.
    /// </summary>
    public Parts<Component> Components
    {
        init
        {
            foreach (var component in value)
                Add(component!);
        }
    }

    /// <summary>The components of the node, including disabled ones.</summary>
    public IReadOnlyList<Component> AttachedComponents => components;

    /// <summary>
    /// Whether the node is switched on. It is only drawn and updated if all its parents are switched on, too. See
    /// <see cref="ActiveInHierarchy"/>.
    /// </summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed)
                return;
            active = value;
            UpdateActiveInHierarchy();
        }
    }

    /// <summary>
    /// Whether the node and all its parents are switched on. Always false for a node that isn't below
    /// <see cref="Engine.Root"/>.
    /// </summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Adds a child node in front of the other children and returns it.</summary>
    public T Add<T>(T child)
        where T : Node
    {
        child.SetParent(this);
        return child;
    }

    /// <summary>Adds a component and returns this node. To get the component, call <see cref="Attach"/>.</summary>
    public Node Add(Component component)
    {
        component.Node = this;
        components.Add(component);
        if (ActiveInHierarchy)
            component.UpdateState(true);
        return this;
    }

    /// <summary>Adds a component to this node and returns the component.</summary>
    public T Attach<T>(T component)
        where T : Component
    {
        Add(component);
        return component;
    }

    /// <summary>
    /// Moves the node to another parent, or removes it from the tree if <paramref name="parent"/> is null.
    /// <see cref="Position"/> keeps its value, but is now relative to the new parent.
    /// </summary>
    public void SetParent(Node? parent)
    {
        Parent?.RemoveChild(this);
        Parent = parent;
        parent?.children.Add(this);
        parent?.OnChildrenChanged();
        InvalidateTransform();
        UpdateActiveInHierarchy();
    }

    /// <summary>Returns whether the node is <paramref name="root"/> or one of its descendants.</summary>
    public bool IsWithin(Node root)
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node == root)
                return true;
        return false;
    }

    /// <summary>
    /// The index of the node among the children of its parent, where 0 is at the back. Set this to change the drawing
    /// order.
    /// </summary>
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

    /// <summary>Returns the first component of the given type on this node, or null if there is none.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed)
                return match;
        return null;
    }

    /// <summary>
    /// Returns the first component of the given type on this node, or throws an exception if there is none.
    /// </summary>
    public T GetRequired<T>()
        where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"The object '{Name}' has no {typeof(T).Name}");

    /// <summary>
    /// Returns the first component or descendant of the given type, or null if there is none. Components of descendants
    /// are included.
    /// </summary>
    public T? Find<T>()
        where T : class
    {
        if (Get<T>() is { } component)
            return component;
        foreach (var child in children)
            if ((child as T ?? child.Find<T>()) is { } match)
                return match;
        return null;
    }

    /// <summary>
    /// Returns the first descendant with the given name, or null if there is none. Direct children are searched first.
    /// </summary>
    public Node? Find(string name)
    {
        foreach (var child in children)
            if (child.Name == name)
                return child;
        foreach (var child in children)
            if (child.Find(name) is { } match)
                return match;
        return null;
    }

    /// <summary>
    /// Returns all components and descendants of the given type. Components of descendants are included.
    /// </summary>
    public IEnumerable<T> FindAll<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T match)
                yield return match;
        foreach (var child in children)
        {
            if (child is T match)
                yield return match;
            foreach (var descendant in child.FindAll<T>())
                yield return descendant;
        }
    }

    /// <summary>Destroys the node at the end of the current frame, or after a delay in game seconds.</summary>
    public void Destroy(double delaySeconds = 0) => Engine.DestroyLater(this, delaySeconds);

    /// <summary>Destroys the node immediately, together with its children and components.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        DestroyChildrenNow();
        foreach (var component in components.ToArray())
            component.DestroyNow();
        // Remove the children that the components may have added while they were destroyed.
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
        IsDestroyed = true;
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

    /// <summary>Called when the node is destroyed, after its children and components have been destroyed.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Called when <see cref="ActiveInHierarchy"/> has changed. <paramref name="active"/> is the new value.
    /// </summary>
    protected virtual void OnActiveChanged(bool active) { }

    /// <summary>Called when child nodes have been added, removed or reordered.</summary>
    protected virtual void OnChildrenChanged() { }

    /// <summary>Stops all animations, routines and delayed calls of the node and its descendants.</summary>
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

    internal void RemoveComponent(Component component)
    {
        component.DestroyNow();
        components.Remove(component);
    }

    private protected virtual bool IsRoot => false;

    /// <summary>
    /// Recalculates <see cref="ActiveInHierarchy"/> of the node and its descendants, and starts or stops their
    /// components accordingly. Called when <see cref="Active"/> or <see cref="Parent"/> has changed.
    /// </summary>
    internal void UpdateActiveInHierarchy()
    {
        var isActive = active && !IsDestroyed && (IsRoot || Parent is { ActiveInHierarchy: true });
        if (isActive == ActiveInHierarchy)
            return;
        ActiveInHierarchy = isActive;
        try
        {
            OnActiveChanged(isActive);
        }
        catch (Exception e)
        {
            LogError(e);
        }
        if (!isActive)
            Tween.StopEndless(this);
        // A component may activate or deactivate the node again. In that case, skip the remaining components.
        for (var i = 0; i < components.Count && ActiveInHierarchy == isActive; i++)
        {
            if (!isActive)
                components[i].StopAllRoutines();
            components[i].UpdateState(isActive);
        }
        for (var i = 0; i < children.Count; i++)
            children[i].UpdateActiveInHierarchy();
    }

    public override string ToString() => $"{GetType().Name} {Name}";
}
