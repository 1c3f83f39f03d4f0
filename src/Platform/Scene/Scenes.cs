namespace Tolvane.QV.Platform;

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad(string name)
{
    public string Name => name;
    /// <summary>Stops at 0.9 until activation is allowed.</summary>
    public float Progress { get; internal set; }
    public bool AllowActivation { get; set; } = true;
    public bool Done { get; internal set; }
}

/// <summary>Scenes by name. Loading one replaces the current scene; objects moved to <see cref="Kept"/> stay.</summary>
public static class Scenes
{
    static readonly Dictionary<string, Func<Node>> builders = [];
    static SceneLoad? next;
    static Node? kept, current;

    public static string CurrentName { get; private set; } = "";
    public static Node Current => current.Alive() ?? (current = Stage.Root.Add(new Node("scene")));
    /// <summary>Parent of the objects that outlive a change of scene.</summary>
    public static Node Kept => kept.Alive() ?? (kept = Stage.Root.Add(new Node("kept")));
    /// <summary>Raised when the new scene's objects are enabled and before their start.</summary>
    public static event Action<string>? Loaded;

    public static void Register(string name, Func<Node> build) => builders[name] = build;
    public static bool Knows(string name) => builders.ContainsKey(name);
    public static IEnumerable<string> Names => builders.Keys;

    /// <summary>Begins a change; it comes into force in a later frame.</summary>
    public static SceneLoad Load(string name, bool activate = true)
    {
        if (!Knows(name)) throw new ArgumentException($"no scene called '{name}'");
        return next = new SceneLoad(name) { AllowActivation = activate };
    }
    /// <summary>Changes at once; for start-up and tests.</summary>
    public static Node Open(string name)
    {
        Load(name);
        Advance();
        return Current;
    }

    internal static void Advance()
    {
        if (next is not { } load) return;
        load.Progress = 0.9f;
        if (!load.AllowActivation) return;
        next = null;
        (load.Progress, load.Done) = (1, true);
        if (Build(load.Name) is not { } scene) return;
        current.Alive()?.DestroyNow();
        Pools.DropDestroyed();
        current = scene;
        Stage.Root.Add(scene);
        Loaded?.Invoke(load.Name);
    }
    /// <summary>None when that fails: then the old scene stays.</summary>
    static Node? Build(string name)
    {
        var (before, camera) = (CurrentName, Camera.Main);
        try
        {
            CurrentName = name;
            return builders[name]();
        }
        catch (Exception e)
        {
            Log.Error($"scene {name}: {e}");
            (CurrentName, Camera.Main) = (before, camera);
            return null;
        }
    }
    /// <summary>Forgets what runs, not which scenes there are.</summary>
    internal static void Reset()
    {
        (next, kept, current, CurrentName, Loaded) = (null, null, null, "", null);
    }
}
