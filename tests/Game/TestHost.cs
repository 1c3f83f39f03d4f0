namespace Tolvane.QV.Tests;

/// <summary>
/// The game without a window: derive from it, and every test begins with an empty stage, new singletons, an empty
/// data folder, the same chance and a clock that only <see cref="Stage.Play"/> and <see cref="Device.FixedTime"/> move.
/// </summary>
public abstract class TestHost : IDisposable
{
    readonly List<string> made = [];

    static TestHost() => Texts.Load(Path.Combine(Device.ContentFolder, "texts"));

    protected TestHost()
    {
        Clean();
        Device.DataFolder = MakeFolder();
        Device.FixedTime = new DateTime(2024, 3, 15, 14, 5, 9, DateTimeKind.Local);
        Device.NetworkOn = true;
        Http.Handler = null;
        Device.Language = "";
        Cards.View = null;
        Chance.Seed(1);
        Log.Enabled = false;
        Log.Errors.Clear();
    }

    /// <summary>Another data folder, as on another computer. It goes with the test.</summary>
    protected string MakeFolder()
    {
        made.Add(Directory.CreateTempSubdirectory("ringwall-").FullName);
        return made[^1];
    }

    /// <summary>Starts the game anew on the same data folder.</summary>
    protected static void Restart() => Clean();

    /// <summary>Answers the open question with yes.</summary>
    protected static void Agree()
    {
        Stage.Play(0.5);
        Stage.Find<PopupConfirmController>()!.YesAction();
        Stage.Play(0.5);
    }

    static void Clean()
    {
        // The game server inside may still write to the folder.
        Http.Finish();
        Stage.Reset();
        Singletons.Clear();
        Texts.Use("zh");
    }

    /// <summary>Bytes that a movement leaves behind once it runs as compiled for good: the least of several rounds.</summary>
    public static long Waste(Action round)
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
    protected sealed class Room : BaseGameController;

    protected static void Press(string word)
    {
        var button = Stage.FindAll<Button>().Last(button => button.Text == word);
        Assert.True(button.Interactable, word);
        Input.Tap(button);
        Stage.Play(4);
    }

    protected static void PressBack()
    {
        Input.Strike(Key.Back);
        Stage.Play(0.7);
    }

    public virtual void Dispose()
    {
        Clean();
        // Not Device.DataFolder: a test that failed halfway may have left it at somebody's own saves.
        made.ForEach(static folder => Directory.Delete(folder, recursive: true));
        GC.SuppressFinalize(this);
    }
}
