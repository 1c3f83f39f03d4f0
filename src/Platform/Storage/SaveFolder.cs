using System.Runtime.InteropServices;

namespace Tolvane.QV.Platform;

/// <summary>
/// The folder with what outlives a run; one game at a time has it. At the end of each frame all that changed is copied and then
/// written behind the game's back. What the disk refuses is kept and written again until it is there.
/// </summary>
public sealed partial class SaveFolder : IDisposable
{
    const double TryAgainSeconds = 0.5;

    /// <summary>Others may hold a file for a moment; only what lasts is a refusal.</summary>
    const int Patience = 2;

    /// <summary>A drive that takes longer doesn't answer any more; one that slept does by then.</summary>
    static readonly TimeSpan maxWriteTime = TimeSpan.FromSeconds(8);

    /// <summary>"In use by another process", as Windows, Linux and macOS say it.</summary>
    const int InUse = unchecked((int)0x80070020),
        InUseLinux = 11,
        InUseMac = 35;

    /// <summary>"No space left", as Windows and the others say it.</summary>
    const int Full = unchecked((int)0x80070070),
        FullUnix = 28;

    readonly string folder = Device.DataFolder;
    readonly List<AutoSavedFile> files = [];
    readonly List<(long Frame, Action Then)> afterSave = [];
    readonly FileStream? claim;
    readonly bool taken;
    Task<Exception?>? writing;
    Exception? writeError;
    long frame;
    long begunFrame;
    long writtenFrame = -1;
    double nextTry;
    double begunAt;
    int failures;

    public SaveFolder()
    {
        try
        {
            Directory.CreateDirectory(folder);
            // The system takes this claim back when the game ends, however it ends.
            claim = new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, 1);
        }
        catch (IOException e) when (e.HResult is InUse or InUseLinux or InUseMac)
        {
            taken = true;
        }
        // Nobody can spoil a folder that can't be written.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    static SaveFolder Instance => Singletons.Get<SaveFolder>();

    /// <summary>Another game has the folder; this one writes nothing.</summary>
    public static bool IsUsedByOtherGame => Instance.taken;

    /// <summary>Something in it can't be read, as while another program holds it.</summary>
    public static bool HadUnreadableFile => Instance.files.Exists(static file => file.WasUnreadable);

    /// <summary>That is still so. What can be read by now comes with the next start.</summary>
    public static bool IsStillUnreadable =>
        Instance.files.Exists(static file => file is { WasUnreadable: true, ExistingContent: null });

    internal static string GetPath(string file) => Path.Combine(Instance.folder, file);

    /// <summary>Appears for a moment when another window of the game wants this one to come forward.</summary>
    public const string ActivationFile = "call";
    const int AnyProgram = -1;

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(int process);

    public static void ActivateOtherWindow()
    {
        // Else Windows lets no other program come forward.
        if (OperatingSystem.IsWindows())
            _ = AllowSetForegroundWindow(AnyProgram);
        var call = Path.Combine(Instance.folder, ActivationFile);
        try
        {
            File.WriteAllText(call, "");
            File.Delete(call);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The other window is not called: {e.Message}");
        }
    }

    /// <summary>Why the disk takes nothing at present.</summary>
    public static Exception? WriteError => Singletons.Find<SaveFolder>()?.writeError;

    public static bool IsDiskFull(Exception refusal) => refusal is IOException { HResult: Full or FullUnix };

    /// <summary>
    /// For showing what the player got: the action runs as soon as all that this frame changes is on the disk. While the disk takes
    /// nothing, which the player is told, it does not wait.
    /// </summary>
    public static void RunAfterSave(Action then) => Instance.afterSave.Add((Instance.frame, then));

    /// <summary>Writes at once, for the moment before the game is sent away or ends.</summary>
    public static void SaveNow() => Singletons.Find<SaveFolder>()?.WriteAll();

    internal static void Advance() => Singletons.Find<SaveFolder>()?.EndFrame();

    /// <param name="first">Written before those that are here already: first a store's orders, then the save with their goods, then the rest.</param>
    internal static AutoSavedFile Track(AutoSavedFile file, bool first = false)
    {
        Instance.files.Insert(first ? 0 : Instance.files.Count, file);
        file.Folder = Instance;
        return file;
    }

    /// <summary>Whether all of it is written.</summary>
    internal bool Untrack(AutoSavedFile file)
    {
        WriteAll();
        files.Remove(file);
        return taken || !file.HasChanges;
    }

    public void Dispose()
    {
        WriteAll();
        claim?.Dispose();
    }

    void EndFrame()
    {
        if (writing is null or { IsCompleted: true })
        {
            HandleWriteResult();
            if (taken || !files.Exists(static file => file.HasChanges))
                writtenFrame = frame;
            else if (Time.RealNow >= nextTry)
                StartWrite();
            if (!BackgroundWork.IsEnabled)
                HandleWriteResult();
        }
        else if (Time.RealNow > begunAt + maxWriteTime.TotalSeconds)
            writeError ??= new TimeoutException();
        frame++;
        RunWaiting();
    }

    void WriteAll()
    {
        WaitForWrite();
        if (writing is not null || taken || !files.Exists(static file => file.HasChanges))
            return;
        StartWrite();
        WaitForWrite();
    }

    /// <summary>Not for ever, or a drive that hangs would keep the window from closing.</summary>
    void WaitForWrite()
    {
        if (writing?.Wait(writeError is TimeoutException ? TimeSpan.Zero : maxWriteTime) == false)
            writeError = new TimeoutException();
        HandleWriteResult();
    }

    void StartWrite()
    {
        var changed = files.FindAll(static file => file.HasChanges);
        foreach (var file in changed)
            file.Copy();
        begunFrame = frame;
        begunAt = Time.RealNow;
        writing = BackgroundWork.Run(() => Write(changed));
    }

    /// <summary>On a full disk the pictures give their room to the saves.</summary>
    static Exception? Write(List<AutoSavedFile> changed) =>
        Try(changed) is { } fault
            ? IsDiskFull(fault) && RasterCache.DeleteAll()
                ? Try(changed)
                : fault
            : null;

    static Exception? Try(List<AutoSavedFile> changed)
    {
        Exception? fault = null;
        foreach (var file in changed)
        {
            try
            {
                file.Write();
            }
            catch (Exception e)
            {
                fault ??= e;
                if (file.HoldsUpOthers)
                    break;
            }
        }
        return fault;
    }

    void HandleWriteResult()
    {
        if (writing is not { IsCompleted: true, Result: var fault })
            return;
        writing = null;
        if (fault is null)
        {
            writtenFrame = begunFrame;
            writeError = null;
            failures = 0;
        }
        else
        {
            nextTry = Time.RealNow + TryAgainSeconds;
            if (++failures < Patience)
                return;
            writeError = fault;
            Log.ErrorOnce($"Not saved yet: {fault.Message}");
        }
    }

    void RunWaiting()
    {
        for (var i = 0; i < afterSave.Count; i++)
        {
            if (afterSave[i].Frame > writtenFrame && writeError is null)
                continue;
            var then = afterSave[i].Then;
            afterSave.RemoveAt(i--);
            try
            {
                then();
            }
            catch (Exception e)
            {
                Log.Error($"after saving: {e}");
            }
        }
    }
}
