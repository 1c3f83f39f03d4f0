namespace Tolvane.QV.Platform;

/// <summary>What a template makes, and the name its copies carry.</summary>
public sealed class Template(string name, Func<Node> make)
{
    public string Name => name;

    public Node Create()
    {
        var node = make();
        node.Name = name;
        return node;
    }

    public Node Create(Node parent, Vector2 at = default, float rotation = 0)
    {
        var node = Create();
        node.Position = at;
        node.Rotation = rotation;
        return parent.Add(node);
    }
}

/// <summary>
/// Reuses objects that come and go often. The enabled call runs each time; values are the component's to reset. Whatever
/// an object had begun ends with its return.
/// </summary>
public sealed class Pool(string name)
{
    readonly Dictionary<Template, Stack<Node>> available = [];
    readonly Dictionary<Node, Template> rented = [];
    Node? home;

    public int RentedCount => rented.Count;
    public IEnumerable<Node> Rented => rented.Keys;
    Node Home => home.IfAlive() ?? (home = (Camera.Main as Node ?? Scenes.Current).Add(new Node(name)));

    /// <summary>Position and rotation are in world coordinates.</summary>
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
            if (!node.Destroyed)
                return node;
        return null;
    }

    /// <summary>Takes an object back, now or after some game seconds. What the pool does not know, or has already, is left alone.</summary>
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

    /// <summary>What went with its scene is gone for the pool too.</summary>
    internal void RemoveDestroyed()
    {
        foreach (var node in rented.Keys.Where(static node => node.Destroyed).ToArray())
            rented.Remove(node);
        if (home is { Destroyed: true })
            available.Clear();
    }

    internal void Clear()
    {
        rented.Clear();
        available.Clear();
        home = null;
    }
}

/// <summary>Pools by name: "Bullet", "VFXPool", "IngameItems" and whatever a manager opens for itself.</summary>
public static class Pools
{
    /// <summary>Ends the stay of an object, unless it goes back earlier.</summary>
    sealed class ReturnTimer : Component
    {
        public Pool? Pool { get; set; }
        public double ReturnTime { get; set; }

        protected override void OnFrame()
        {
            if (Time.Now >= ReturnTime)
                Pool!.Return(Node);
        }

        protected override void OnDisable() => ReturnTime = double.PositiveInfinity;
    }

    static readonly Dictionary<string, Pool> pools = [];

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
        returner.ReturnTime = Time.Now + after;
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
