namespace Tolvane.QV.DevTools;

/// <summary>Adds its subsystem's screens to the gallery. Every class that implements it is found by itself.</summary>
public interface ISamples
{
    void Add();
}

/// <param name="Seconds">How long it plays before the picture is taken, so that opening movements are over.</param>
public sealed record Sample(string Name, Func<Node> Build, float Seconds)
{
    const int Parts = 4;

    /// <summary>Shows it to a new player, whose save lies in the folder.</summary>
    public void Open(string save)
    {
        Engine.Reset();
        Singletons.Clear();
        Device.DataFolder = save;
        Device.FixedTime = new(2026, 5, 20, 10, 0, 0);
        GameRandom.Seed(1);
        GameLanguage.Selected.Select();
        Show(Build());
        for (var part = 0; part < Parts; part++)
        {
            Engine.Play(Seconds / Parts);
            // Time passes faster here than servers answer.
            Http.WaitForReplies();
            // Nor is anything drawn, which gives all widgets their places.
            foreach (var canvas in Engine.Spaces.OfType<Canvas>().ToArray())
                canvas.UpdateLayout();
        }
    }

    static void Show(Node sample)
    {
        if (sample.Parent is not null)
            return;
        Scenes.Current.Add(
            sample switch
            {
                CoordinateSpace => sample,
                _ when sample.Find<Camera>() is not null => sample,
                Widget => new Canvas { Children = [sample] },
                _ => new Camera { Children = [sample] },
            }
        );
    }
}

/// <summary>
/// Everything that can be looked at, each with one line of sample data:
/// <c>Gallery.Add("shop/pack", () => new PackPopup(Packs.First))</c>. Names have a folder for their group.
/// </summary>
public static class Gallery
{
    static readonly SortedDictionary<string, Sample> samples = new(StringComparer.Ordinal);

    /// <summary>A widget is shown on a canvas, any other object on the battlefield.</summary>
    public static void Add(string name, Func<Node> build, float seconds = 0.6f)
    {
        if (!samples.TryAdd(name, new(name, build, seconds)))
            Log.Error($"gallery: '{name}' stands twice");
    }

    /// <summary>A popup over the city: <c>Gallery.Popup("items/recycle", () => Main.ShowPopupRecycle(Some.Gun))</c>.</summary>
    public static void Popup(string name, Action open, float seconds = 0.6f, string behind = "scene/city-01") =>
        Add(
            name,
            () => new Widget { Children = [new Scenery(behind)], Components = [new DelayedAction(0, open)] },
            seconds
        );

    /// <summary>All samples, every scene among them.</summary>
    public static IReadOnlyCollection<Sample> Load()
    {
        samples.Clear();
        foreach (var type in typeof(Gallery).Assembly.GetTypes())
            if (type.IsClass && typeof(ISamples).IsAssignableFrom(type))
                ((ISamples)Activator.CreateInstance(type)!).Add();
        foreach (var scene in Scenes.Names)
            samples.TryAdd("scenes/" + scene, new("scenes/" + scene, () => Scenes.LoadNow(scene), 2));
        return samples.Values;
    }
}
