namespace Tolvane.QV.Platform;

/// <summary>A pattern from which any number of equal nodes can be created, such as bullets of one kind.</summary>
/// <param name="name">The name of each created node.</param>
/// <param name="create">Creates one node.</param>
public sealed class Template(string name, Func<Node> create)
{
    public string Name => name;

    public Node Create()
    {
        var node = create();
        node.Name = name;
        return node;
    }

    /// <summary>
    /// Creates a node from this template, adds it to <paramref name="parent"/> and returns it. The position is relative
    /// to the parent, and the rotation is in degrees.
    /// </summary>
    public Node Create(Node parent, Vector2 position = default, float rotation = 0)
    {
        var node = Create();
        node.Position = position;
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

    /// <summary>The nodes that were taken from the pool and have not been returned yet.</summary>
    public IEnumerable<Node> Rented => rented.Keys;

    /// <summary>The parent of all unused nodes, and of rented nodes for which no other parent was given.</summary>
    Node DefaultParent => home.IfAlive() ?? (home = (Camera.Main as Node ?? Scenes.Current).Add(new Node(name)));

    /// <summary>
    /// Returns an active node for <paramref name="template"/>, either an unused one or a new one. The position is in
    /// world coordinates and the rotation in degrees. If <paramref name="parent"/> is null, the node is added to the
    /// game world.
    /// </summary>
    public Node Rent(Template template, Vector2 position = default, float rotation = 0, Node? parent = null)
    {
        var node = FindAvailable(template) ?? template.Create();
        rented[node] = template;
        node.Name = template.Name;
        parent = parent.IfAlive() ?? DefaultParent;
        if (node.Parent != parent)
            node.SetParent(parent);
        node.WorldPosition = position;
        node.Rotation = rotation;
        node.Active = true;
        return node;
    }

    Node? FindAvailable(Template template)
    {
        if (!available.TryGetValue(template, out var nodes))
            return null;
        while (nodes.TryPop(out var node))
            if (!node.IsDestroyed)
                return node;
        return null;
    }

    /// <summary>
    /// Puts a node back into the pool, immediately or after a delay in game seconds. Does nothing if the node is null,
    /// destroyed or already in the pool.
    /// </summary>
    public void Return(Node? node, double delaySeconds = 0)
    {
        if (node.IfAlive() is not { } returned || !rented.ContainsKey(returned))
            return;
        if (delaySeconds > 0)
        {
            Pools.ReturnLater(this, returned, delaySeconds);
            return;
        }
        rented.Remove(returned, out var template);
        returned.Active = false;
        returned.StopEverything();
        if (returned.Parent != DefaultParent)
            returned.SetParent(DefaultParent);
        if (!available.TryGetValue(template!, out var nodes))
            available[template!] = nodes = [];
        nodes.Push(returned);
    }

    public void ReturnAll()
    {
        foreach (var node in rented.Keys.ToArray())
            Return(node);
    }

    /// <summary>Removes destroyed nodes from the pool. Called when the previous scene has been destroyed.</summary>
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

    /// <summary>Returns the pool with the given name, such as "Bullet". It is created on first use.</summary>
    public static Pool Get(string name)
    {
        if (!pools.TryGetValue(name, out var pool))
            pools[name] = pool = new(name);
        return pool;
    }

    internal static void ReturnLater(Pool pool, Node node, double delaySeconds)
    {
        var timer = node.Get<ReturnTimer>() ?? node.Attach(new ReturnTimer());
        timer.Pool = pool;
        timer.ReturnTime = Time.GameSeconds + delaySeconds;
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
