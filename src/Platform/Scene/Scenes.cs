namespace Tolvane.QV.Platform;

/// <summary>A scene that is being loaded, with its progress.</summary>
public sealed class SceneLoad(string name)
{
    public string Name => name;

    /// <summary>
    /// The loading progress from 0 to 1. When the scene is ready, it stays at 0.9 until <see cref="AllowActivation"/>
    /// is true.
    /// </summary>
    public float Progress { get; internal set; }

    /// <summary>
    /// Whether the scene may replace the current one as soon as it is ready. If not, it waits until you set this to
    /// true.
    /// </summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>Whether loading has ended, successfully or not.</summary>
    public bool IsDone { get; internal set; }
    internal Node? Scene { get; set; }
    internal Camera? Camera { get; set; }
}

/// <summary>
/// The scenes of the game by name, such as the battle. A new scene replaces the current one, but nodes below
/// <see cref="PersistentRoot"/> remain.
/// </summary>
public static class Scenes
{
    static readonly Dictionary<string, Func<Node>> builders = [];
    static SceneLoad? next;
    static Node? persistent;
    static Node? current;

    public static string CurrentName { get; private set; } = "";

    /// <summary>The root node of the current scene. It is destroyed when the next scene is shown.</summary>
    public static Node Current => current.IfAlive() ?? (current = Engine.Root.Add(new Node("scene")));

    /// <summary>
    /// The node whose children are kept when the scene changes. Add nodes here that several scenes need.
    /// </summary>
    public static Node PersistentRoot => persistent.IfAlive() ?? (persistent = Engine.Root.Add(new Node("kept")));

    /// <summary>
    /// Raised with the name of a new scene when its objects are active, but before their <c>OnStart</c>.
    /// </summary>
    public static event Action<string>? Loaded;

    /// <summary>
    /// Registers a scene under a name, such as "HomeScene2". <paramref name="createScene"/> is called each time the
    /// scene is loaded, and returns its root node.
    /// </summary>
    public static void Register(string name, Func<Node> createScene) => builders[name] = createScene;

    public static bool IsRegistered(string name) => builders.ContainsKey(name);

    public static IEnumerable<string> Names => builders.Keys;

    /// <summary>
    /// Starts to load a scene, which replaces the current one in a later frame. If <paramref name="activateWhenReady"/>
    /// is false, it waits until <see cref="SceneLoad.AllowActivation"/> of the returned object is set to true.
    /// </summary>
    public static SceneLoad Load(string name, bool activateWhenReady = true)
    {
        if (!IsRegistered(name))
            throw new ArgumentException($"Cannot load the unknown scene '{name}'");
        return next = new SceneLoad(name) { AllowActivation = activateWhenReady };
    }

    /// <summary>
    /// Loads the scene with the given name immediately and returns its root node. If the scene can't be created,
    /// returns the root node of the current scene.
    /// </summary>
    public static Node LoadNow(string name)
    {
        Load(name);
        ContinueLoading();
        ContinueLoading();
        return Current;
    }

    /// <summary>
    /// Runs the next step of loading a scene, if one is being loaded. One call creates the scene and a later one shows
    /// it, so that no frame takes too long.
    /// </summary>
    internal static void ContinueLoading()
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
        load.IsDone = true;
        Loaded.NotifyAll(static handler => handler(CurrentName));
    }

    /// <summary>
    /// Creates the objects of the scene that is being loaded, while the current scene is still shown. If that fails,
    /// loading ends and the current scene remains.
    /// </summary>
    static void Build(SceneLoad load)
    {
        var previousName = CurrentName;
        var previousCamera = Camera.Main;
        try
        {
            CurrentName = load.Name;
            load.Scene = builders[load.Name]();
            load.Progress = 0.9f;
        }
        catch (Exception e)
        {
            Log.Error($"Cannot load the scene '{load.Name}': {e}");
            next = null;
            load.Progress = 1;
            load.IsDone = true;
        }
        load.Camera = Camera.Main;
        Camera.Main = previousCamera;
        CurrentName = previousName;
    }

    /// <summary>Clears the current scene. The registered ones remain.</summary>
    internal static void Reset()
    {
        next = null;
        persistent = null;
        current = null;
        CurrentName = "";
        Loaded = null;
    }
}
