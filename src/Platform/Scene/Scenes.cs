namespace Tolvane.QV.Platform;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad(string name)
{
    public string Name => name;

    /// <summary>Stops at 0.9 until activation is allowed.</summary>
    public float Progress { get; internal set; }
    public bool AllowActivation { get; set; } = true;
    public bool Done { get; internal set; }
    internal Node? Scene { get; set; }
    internal Camera? Camera { get; set; }
}

/// <summary>Scenes by name. Loading one replaces the current scene; objects moved to <see cref="Persistent"/> stay.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Func<Node>> builders = [];
    static SceneLoad? next;
    static Node? kept;
    static Node? current;

    public static string CurrentName { get; private set; } = "";
    public static Node Current => current.IfAlive() ?? (current = Engine.Root.Add(new Node("scene")));

    /// <summary>Parent of the objects that outlive a change of scene.</summary>
    public static Node Persistent => kept.IfAlive() ?? (kept = Engine.Root.Add(new Node("kept")));

    /// <summary>Raised when the new scene's objects are enabled and before their start.</summary>
    public static event Action<string>? Loaded;

    public static void Register(string name, Func<Node> build) => builders[name] = build;

    public static bool IsRegistered(string name) => builders.ContainsKey(name);

    public static IEnumerable<string> Names => builders.Keys;

    /// <summary>Begins a change; it comes into force in a later frame.</summary>
    public static SceneLoad Load(string name, bool activate = true)
    {
        if (!IsRegistered(name))
            throw new ArgumentException($"no scene called '{name}'");
        return next = new SceneLoad(name) { AllowActivation = activate };
    }

    /// <summary>Changes at once; for start-up and tests.</summary>
    public static Node LoadNow(string name)
    {
        Load(name);
        Advance();
        Advance();
        return Current;
    }

    /// <summary>Building and showing a scene each have a frame of their own.</summary>
    internal static void Advance()
    {
        if (next is not { } load)
            return;
        if (load.Scene is null)
        {
            Build(load);
            return;
        }
        if (!load.AllowActivation)
            return;
        next = null;
        current.IfAlive()?.DestroyNow();
        Pools.RemoveDestroyed();
        CurrentName = load.Name;
        Camera.Main = load.Camera;
        current = load.Scene;
        Engine.Root.Add(load.Scene);
        load.Progress = 1;
        load.Done = true;
        Loaded.NotifyAll(static heard => heard(CurrentName));
    }

    /// <summary>The old scene goes on with its own camera, and stays when the new one cannot be built.</summary>
    static void Build(SceneLoad load)
    {
        var name = CurrentName;
        var camera = Camera.Main;
        try
        {
            CurrentName = load.Name;
            load.Scene = builders[load.Name]();
            load.Progress = 0.9f;
        }
        catch (Exception e)
        {
            Log.Error($"scene {load.Name}: {e}");
            next = null;
            load.Progress = 1;
            load.Done = true;
        }
        load.Camera = Camera.Main;
        Camera.Main = camera;
        CurrentName = name;
    }

    /// <summary>Forgets what runs, not which scenes there are.</summary>
    internal static void Reset()
    {
        next = null;
        kept = null;
        current = null;
        CurrentName = "";
        Loaded = null;
    }
}
