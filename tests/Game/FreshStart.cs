namespace Tolvane.QV.Tests;

/// <summary>Base of tests that store something: each has a save folder of its own.</summary>
public abstract class FreshStart : IDisposable
{
    protected FreshStart()
    {
        Stage.Reset();
        Device.DataFolder = Directory.CreateTempSubdirectory("ringwall").FullName;
        Log.Enabled = false;
        Log.Errors.Clear();
    }

    protected static string Saved(string file) => Path.Combine(Device.DataFolder, file);

    /// <summary>Ends the game in good order; what runs next is a new start on the same save.</summary>
    protected static void Restart() => Stage.Reset();
    protected static void NextFrame() => Stage.Step(1 / 60f);

    public void Dispose()
    {
        Stage.Reset();
        Directory.Delete(Device.DataFolder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
