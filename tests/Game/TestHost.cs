namespace Tolvane.QV.Tests;

/// <summary>
/// The game without a window: derive from it, and every test begins with an empty stage, new singletons, an empty
/// data folder, the same chance and a clock that only <see cref="Engine.Play"/> and <see cref="Device.FixedTime"/> move.
/// </summary>
public abstract class TestHost : IDisposable
{
    readonly List<string> folders = [];

    static TestHost() => Texts.Load(Path.Combine(Device.ContentFolder, "texts"));

    protected TestHost()
    {
        ResetGame();
        Device.DataFolder = MakeFolder();
        Device.FixedTime = new DateTime(2024, 3, 15, 14, 5, 9, DateTimeKind.Local);
        Device.NetworkOverride = true;
        Http.Handler = null;
        Device.Language = "";
        ServicePrompts.Presenter = null;
        GameRandom.Seed(1);
        Log.Enabled = false;
        Log.Errors.Clear();
    }

    /// <summary>Another data folder, as on another computer. It goes with the test.</summary>
    protected string MakeFolder()
    {
        folders.Add(Directory.CreateTempSubdirectory("ringwall-").FullName);
        return folders[^1];
    }

    /// <summary>Starts the game anew on the same data folder.</summary>
    protected static void Restart() => ResetGame();

    /// <summary>Answers the open question with yes.</summary>
    protected static void ConfirmQuestion()
    {
        Engine.Play(0.5);
        Engine.Find<PopupConfirmController>()!.YesAction();
        Engine.Play(0.5);
    }

    static void ResetGame()
    {
        // The game server inside may still write to the folder.
        Http.WaitForReplies();
        Engine.Reset();
        Singletons.Clear();
        Texts.SetLanguage("zh");
    }

    /// <summary>Bytes that a movement leaves behind once it runs as compiled for good: the least of several rounds.</summary>
    public static long MeasureAllocation(Action round)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 5 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }

    /// <summary>A scene with nothing in it, for popups and the back key.</summary>
    protected sealed class EmptyScene : BaseGameController;

    protected static void Press(string word)
    {
        var button = Engine.FindAll<Button>().Last(button => button.Text == word);
        Assert.True(button.Interactable, word);
        Input.Tap(button);
        Engine.Play(4);
    }

    protected static void PressBack()
    {
        Input.PressKey(Key.Back);
        Engine.Play(0.7);
    }

    public virtual void Dispose()
    {
        ResetGame();
        // Not Device.DataFolder: a test that failed halfway may have left it at somebody's own saves.
        folders.ForEach(static folder => Directory.Delete(folder, recursive: true));
        GC.SuppressFinalize(this);
    }
}
