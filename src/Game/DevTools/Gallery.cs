namespace Tolvane.QV.DevTools;

/// <summary>
/// Adds the screens of a subsystem to the gallery. All classes that implement this interface are found automatically.
/// </summary>
public interface ISamples
{
    /// <summary>
    /// Adds the samples to the gallery with <see cref="Gallery.Add"/> or <see cref="Gallery.Popup"/>. Called when the
    /// gallery is loaded.
    /// </summary>
    void AddSamples();
}

/// <summary>A screen of the gallery.</summary>
/// <param name="Name">The name of the sample, with a folder for its group, such as "shop/pack".</param>
/// <param name="Build">Creates the sample.</param>
/// <param name="Seconds">
/// The time in seconds before the picture is taken, so that opening animations are complete.
/// </param>
public sealed record Sample(string Name, Func<Node> Build, float Seconds)
{
    const int StepCount = 4;

    /// <summary>
    /// Restarts the game with a new save in <paramref name="saveFolder"/>, which should be empty, and shows this sample
    /// of the gallery.
    /// </summary>
    public void Open(string saveFolder)
    {
        Engine.Reset();
        Singletons.Clear();
        Device.DataFolder = saveFolder;
        Device.FixedTime = new(2026, 5, 20, 10, 0, 0);
        GameRandom.Seed(1);
        GameLanguage.Selected.Select();
        Show(Build());
        for (var step = 0; step < StepCount; step++)
        {
            Engine.Play(Seconds / StepCount);
            // Time passes faster here than in the game, so wait for the replies of the server.
            Http.WaitForResponses();
            // Nothing is drawn meanwhile, so update the layout, which drawing would otherwise do.
            foreach (var canvas in Engine.CoordinateSpaces.OfType<Canvas>().ToArray())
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
/// The list of all screens that the gallery shows. Each needs one line with its sample data:
/// <c>Gallery.Add("battle/trial", () => BattleScene.Build("TrialScene", new TrialMode(10)))</c>.
/// </summary>
public static class Gallery
{
    static readonly SortedDictionary<string, Sample> samples = new(StringComparer.Ordinal);

    /// <summary>Adds a sample screen to the gallery. Its screenshot is taken after the given delay.</summary>
    /// <param name="name">The name of the sample, with a folder for its group, such as "shop/pack".</param>
    /// <param name="createScreen">
    /// Creates the screen. A widget is shown on a canvas, any other node on the battlefield.
    /// </param>
    public static void Add(string name, Func<Node> createScreen, float delaySeconds = 0.6f)
    {
        if (!samples.TryAdd(name, new(name, createScreen, delaySeconds)))
            Log.Error($"Cannot add the gallery sample '{name}': the name is already in use");
    }

    /// <summary>
    /// Adds a popup that is shown over a city: <c>Gallery.Popup("frame/quit", () => Main.ShowPopupQuitGame())</c>.
    /// </summary>
    /// <param name="name">The name of the sample, with a folder for its group.</param>
    /// <param name="openPopup">Opens the popup.</param>
    /// <param name="delaySeconds">The time in seconds before the screenshot is taken.</param>
    /// <param name="backgroundKey">The key of the background picture.</param>
    public static void Popup(
        string name,
        Action openPopup,
        float delaySeconds = 0.6f,
        string backgroundKey = "scene/city-01"
    ) =>
        Add(
            name,
            () =>
                new Widget { Children = [new Scenery(backgroundKey)], Components = [new DelayedAction(0, openPopup)] },
            delaySeconds
        );

    /// <summary>Returns all samples, including one for each scene of the game.</summary>
    public static IReadOnlyCollection<Sample> Load()
    {
        samples.Clear();
        foreach (var type in typeof(Gallery).Assembly.GetTypes())
            if (type.IsClass && typeof(ISamples).IsAssignableFrom(type))
                ((ISamples)Activator.CreateInstance(type)!).AddSamples();
        foreach (var scene in Scenes.Names)
            samples.TryAdd("scenes/" + scene, new("scenes/" + scene, () => Scenes.LoadNow(scene), 2));
        return samples.Values;
    }
}
