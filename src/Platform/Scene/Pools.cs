namespace Tolvane.QV.Platform;

/// <summary>A pattern from which any number of equal nodes can be created, such as bullets of one kind.</summary>
/// <param name="name">The name of each created node.</param>
/// <param name="make">Creates one node.</param>
public sealed class Template(string name, Func<Node> make)
{
    public string Name => name;

    public Node Create()
    {
        var node = make();
        node.Name = name;
        return node;
    }

    /// <summary>Creates a node and adds it to a parent.</summary>
    /// <param name="at">The position relative to the parent.</param>
    /// <param name="rotation">The rotation in degrees.</param>
    public Node Create(Node parent, Vector2 at = default, float rotation = 0)
    {
        var node = Create();
        node.Position = at;
        node.Rotation = rotation;
        return parent.Add(node);
    }
}

/// <summary>
/// A pool of nodes that are needed often, such as bullets, so that they can be reused. A node that is returned is
/// deactivated, and its animations, routines and delayed calls stop. Its components must reset their own values in
/// <c>OnEnable</c>.
/// </summary>
public sealed class Pool(string name)
{
    readonly Dictionary<Template, Stack<Node>> available = [];
    readonly Dictionary<Node, Template> rented = [];
    Node? home;

    public int RentedCount => rented.Count;

    /// <summary>The nodes that are currently in use.</summary>
    public IEnumerable<Node> Rented => rented.Keys;

    /// <summary>The default parent of the nodes.</summary>
    Node Home => home.IfAlive() ?? (home = (Camera.Main as Node ?? Scenes.Current).Add(new Node(name)));

    /// <summary>Returns an unused node of the pool, or a new one if there is none. The node is activated.</summary>
    /// <param name="at">The position in world coordinates.</param>
    /// <param name="rotation">The rotation in degrees, relative to the parent.</param>
    /// <param name="parent">The parent of the node, or null for the default parent of the pool.</param>
    public Node Rent(Template template, Vector2 at = default, float rotation = 0, Node? parent = null)
    {
        var node = FindAvailable(template) ?? template.Create();
        rented[node] = template;
        node.Name = template.Name;
        if (node.Parent is null || parent != null && node.Parent != parent || parent == null && node.Parent != Home)
            node.SetParent(parent.IfAlive() ?? Home);
        node.WorldPosition = at;
        node.Rotation = rotation;
        node.Active = true;
        return node;
    }

    Node? FindAvailable(Template template)
    {
        if (!available.TryGetValue(template, out var free))
            return null;
        while (free.TryPop(out var node))
            if (!node.IsDestroyed)
                return node;
        return null;
    }

    /// <summary>
    /// Puts a node back into the pool, immediately or after the given number of game seconds. Does nothing if the node
    /// is null, destroyed or not in use.
    /// </summary>
    public void Return(Node? node, double after = 0)
    {
        if (node.IfAlive() is not { } back || !rented.ContainsKey(back))
            return;
        if (after > 0)
        {
            Pools.ReturnLater(this, back, after);
            return;
        }
        rented.Remove(back, out var template);
        back.Active = false;
        back.StopEverything();
        if (back.Parent != Home)
            back.SetParent(Home);
        if (!available.TryGetValue(template!, out var free))
            available[template!] = free = [];
        free.Push(back);
    }

    public void ReturnAll()
    {
        foreach (var node in rented.Keys.ToArray())
            Return(node);
    }

    /// <summary>Removes the nodes that were destroyed with their scene.</summary>
    internal void RemoveDestroyed()
    {
        foreach (var node in rented.Keys.Where(static node => node.IsDestroyed).ToArray())
            rented.Remove(node);
        if (home is { IsDestroyed: true })
            available.Clear();
    }

    internal void Clear()
    {
        rented.Clear();
        available.Clear();
        home = null;
    }
}

/// <summary>All pools by name, such as "Bullet".</summary>
public static class Pools
{
    /// <summary>Puts a node back into its pool after a delay, unless that has already been done.</summary>
    sealed class ReturnTimer : Component
    {
        public Pool? Pool { get; set; }
        public double ReturnTime { get; set; }

        protected override void OnFrame()
        {
            if (Time.GameSeconds >= ReturnTime)
                Pool!.Return(Node);
        }

        protected override void OnDisable() => ReturnTime = double.PositiveInfinity;
    }

    static readonly Dictionary<string, Pool> pools = [];

    /// <summary>Returns the pool with the given name. It is created on first use.</summary>
    public static Pool Get(string name)
    {
        if (!pools.TryGetValue(name, out var pool))
            pools[name] = pool = new(name);
        return pool;
    }

    internal static void ReturnLater(Pool pool, Node node, double after)
    {
        var returner = node.Get<ReturnTimer>() ?? node.Attach(new ReturnTimer());
        returner.Pool = pool;
        returner.ReturnTime = Time.GameSeconds + after;
    }

    internal static void RemoveDestroyed()
    {
        foreach (var pool in pools.Values)
            pool.RemoveDestroyed();
    }

    internal static void Reset()
    {
        foreach (var pool in pools.Values)
            pool.Clear();
        pools.Clear();
    }
}
