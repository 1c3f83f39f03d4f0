namespace Tolvane.QV.Tests;

/// <summary>
/// The base class of tests that run the game without a window. Each test starts with an empty scene, new singletons, an
/// empty data folder, a fixed date and the same random seed. Game time advances only when the test runs the
/// <see cref="Engine"/>. Tests may change the size of the window, which is reset afterwards.
/// </summary>
public abstract class TestHost : IDisposable
{
    readonly List<string> folders = [];

    static TestHost() => Texts.Load(Path.Combine(Device.ContentFolder, "texts"));

    protected TestHost()
    {
        ResetGame();
        Device.DataFolder = CreateDataFolder();
        Device.FixedTime = new DateTime(2024, 3, 15, 14, 5, 9, DateTimeKind.Local);
        Device.NetworkOverride = true;
        Http.Handler = null;
        Device.Language = "";
        ServicePrompts.Presenter = null;
        GameRandom.Seed(1);
        Log.WritesToConsole = false;
        Log.Errors.Clear();
    }

    /// <summary>
    /// Creates an empty data folder, for example to simulate a second computer. It is deleted after the test.
    /// </summary>
    protected string CreateDataFolder()
    {
        folders.Add(Directory.CreateTempSubdirectory("ringwall-").FullName);
        return folders[^1];
    }

    /// <summary>Restarts the game with the same data folder.</summary>
    protected static void RestartGame() => ResetGame();

    /// <summary>
    /// Updates the positions of all widgets. The engine does this only when it draws a frame, which tests never do.
    /// </summary>
    protected static void UpdateLayout()
    {
        foreach (var canvas in Engine.FindAll<Canvas>())
            canvas.UpdateLayout();
    }

    /// <summary>Answers the open confirmation popup with Yes.</summary>
    protected static void ConfirmQuestion()
    {
        Engine.Play(0.5);
        Engine.Find<PopupConfirmController>()!.YesAction();
        Engine.Play(0.5);
    }

    static void ResetGame()
    {
        // The embedded game server may still be writing to the data folder.
        Http.WaitForResponses();
        Engine.Reset();
        Singletons.Clear();
        Texts.SetLanguage("zh");
    }

    /// <summary>
    /// Returns how many bytes an action allocates. Takes the minimum of up to five runs, because the first runs include
    /// one-time allocations.
    /// </summary>
    public static long MeasureAllocation(Action round)
    {
        var minimum = long.MaxValue;
        for (var i = 0; i < 5 && minimum > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            minimum = Math.Min(minimum, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return minimum;
    }

    /// <summary>A scene controller without content, for tests of popups and the Back key.</summary>
    protected sealed class EmptyScene : BaseGameController;

    protected static void PressButton(string word)
    {
        var button = Engine.FindAll<Button>().Last(button => button.Text == word);
        Assert.True(button.IsInteractable, word);
        Input.Tap(button);
        Engine.Play(4);
    }

    /// <summary>Gives the player a perk, or more levels of it.</summary>
    protected static void LearnPerk(int id, int level = 1) =>
        DevuriSaveGameManager.instance.AddReSearchSkill(
            GameAssetDataManager.GetInstance().GetReSearchSkillWithID(id)!,
            level
        );

    /// <summary>Saves victories in the first <paramref name="stages"/> stages of the campaign.</summary>
    protected static void SaveStars(int stages, int starsPerStage = 1)
    {
        foreach (var won in Enumerable.Range(1, stages).Select(StageId.FromNumber))
            GameStageManager
                .GetInstance()
                .SaveGameStage(
                    new()
                    {
                        zoneID = won.Zone,
                        stageID = won.Stage,
                        numbStar = starsPerStage,
                    }
                );
    }

    /// <summary>Runs the game for the given number of game seconds at another frame rate and speed.</summary>
    /// <param name="component">Any running component. It changes the speed.</param>
    /// <param name="frame">The length of a frame in real seconds.</param>
    /// <param name="speed">The speed of game time, where 1 is normal.</param>
    protected static void PlayAt(Component component, double seconds, float frame, float speed)
    {
        var request = component.ScaleTime(speed);
        for (var i = 0; i < seconds / (frame * speed); i++)
            Engine.Step(frame);
        request.End();
    }

    protected static void PressBack()
    {
        Input.PressKey(Key.Back);
        Engine.Play(0.7);
    }

    public virtual void Dispose()
    {
        Screen.SizeInPixels = new(Screen.DesignWidth, Screen.DesignHeight);
        ResetGame();
        // Delete only the folders of this test. If it failed halfway, Device.DataFolder may be the folder of the
        // developer's own saves.
        folders.ForEach(static folder => Directory.Delete(folder, recursive: true));
        GC.SuppressFinalize(this);
    }
}
