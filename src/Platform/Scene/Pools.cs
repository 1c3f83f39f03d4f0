namespace Tolvane.QV.Platform;

/// <summary>What a template makes, and the name its copies carry.</summary>
public sealed class Template(string name, Func<Node> make)
{
    public string Name => name;

    public Node Make()
    {
        var node = make();
        node.Name = name;
        return node;
    }

    public Node Make(Node parent, Vector2 at = default, float rotation = 0)
    {
        var node = Make();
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
    readonly Dictionary<Template, Stack<Node>> resting = [];
    readonly Dictionary<Node, Template> used = [];
    Node? home;

    public int InUse => used.Count;
    public IEnumerable<Node> Used => used.Keys;
    Node Home => home.Alive() ?? (home = (Camera.Main as Node ?? Scenes.Current).Add(new Node(name)));

    /// <summary>Position and rotation are in world coordinates.</summary>
    public Node Take(Template template, Vector2 at = default, float rotation = 0, Node? parent = null)
    {
        var node = Rested(template) ?? template.Make();
        used[node] = template;
        node.Name = template.Name;
        if (node.Parent is null || parent != null && node.Parent != parent || parent == null && node.Parent != Home)
            node.MoveTo(parent.Alive() ?? Home);
        node.WorldPosition = at;
        node.Rotation = rotation;
        node.Active = true;
        return node;
    }

    Node? Rested(Template template)
    {
        if (!resting.TryGetValue(template, out var free))
            return null;
        while (free.TryPop(out var node))
            if (!node.Destroyed)
                return node;
        return null;
    }

    /// <summary>Takes an object back, now or after some game seconds. What the pool does not know, or has already, is left alone.</summary>
    public void Return(Node? node, double after = 0)
    {
        if (node.Alive() is not { } back || !used.ContainsKey(back))
            return;
        if (after > 0)
        {
            Pools.ReturnLater(this, back, after);
            return;
        }
        used.Remove(back, out var template);
        back.Active = false;
        back.EndAll();
        if (back.Parent != Home)
            back.MoveTo(Home);
        if (!resting.TryGetValue(template!, out var free))
            resting[template!] = free = [];
        free.Push(back);
    }

    public void ReturnAll()
    {
        foreach (var node in used.Keys.ToArray())
            Return(node);
    }

    /// <summary>What went with its scene is gone for the pool too.</summary>
    internal void DropDestroyed()
    {
        foreach (var node in used.Keys.Where(static node => node.Destroyed).ToArray())
            used.Remove(node);
        if (home is { Destroyed: true })
            resting.Clear();
    }

    internal void Forget()
    {
        used.Clear();
        resting.Clear();
        home = null;
    }
}

/// <summary>Pools by name: "Bullet", "VFXPool", "IngameItems" and whatever a manager opens for itself.</summary>
public static class Pools
{
    /// <summary>Ends the stay of an object, unless it goes back earlier.</summary>
    sealed class Returner : Component
    {
        public Pool? Pool { get; set; }
        public double At { get; set; }

        protected override void OnFrame()
        {
            if (Time.Now >= At)
                Pool!.Return(Node);
        }

        protected override void OnDisable() => At = double.PositiveInfinity;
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
        var returner = node.Get<Returner>() ?? node.Attach(new Returner());
        returner.Pool = pool;
        returner.At = Time.Now + after;
    }

    internal static void DropDestroyed()
    {
        foreach (var pool in pools.Values)
            pool.DropDestroyed();
    }

    internal static void Reset()
    {
        foreach (var pool in pools.Values)
            pool.Forget();
        pools.Clear();
    }
}
