using System.Runtime.InteropServices;

namespace Tolvane.QV.Platform;

/// <summary>
/// The folder that contains the save and the settings. Only one running game can use it at a time. After each frame,
/// changed files are written in the background. A write that fails is repeated until it succeeds.
/// </summary>
public sealed partial class SaveFolder : IDisposable
{
    const double RetrySeconds = 0.5;

    /// <summary>
    /// The number of failed attempts after which the player sees a warning. A single failure is often caused by another
    /// program that uses a file for a moment.
    /// </summary>
    const int FailuresBeforeWarning = 2;

    /// <summary>
    /// The time after which a drive is considered to hang. It is long enough for a drive to wake from standby.
    /// </summary>
    static readonly TimeSpan maxWriteTime = TimeSpan.FromSeconds(8);

    /// <summary>The error codes of Windows, Linux and macOS for a file that another process uses.</summary>
    const int InUseWindows = unchecked((int)0x80070020),
        InUseLinux = 11,
        InUseMac = 35;

    /// <summary>The error codes of Windows and of other systems for a full disk.</summary>
    const int DiskFullWindows = unchecked((int)0x80070070),
        DiskFullUnix = 28;

    /// <summary>The error codes of Windows and of other systems for a write-protected drive.</summary>
    const int ReadOnlyWindows = unchecked((int)0x80070013),
        ReadOnlyUnix = 30;

    readonly string folder = Device.DataFolder;
    readonly List<AutoSavedFile> files = [];
    readonly List<(long Frame, Action Action)> afterSave = [];
    readonly FileStream? lockFile;
    readonly bool isUsedByOtherInstance;
    Task<Exception?>? writing;
    Exception? writeError;
    long frame;
    long writeFrame;
    long lastSavedFrame = -1;
    double nextTry;
    double writeStartTime;
    int failures;

    public SaveFolder()
    {
        try
        {
            Directory.CreateDirectory(folder);
            // The operating system releases this lock when the game ends, even if it crashes.
            lockFile = new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None, 1);
        }
        catch (IOException e) when (e.HResult is InUseWindows or InUseLinux or InUseMac)
        {
            isUsedByOtherInstance = true;
        }
        // A folder that can't be written needs no lock, because no other game can change it either.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    static SaveFolder Instance => Singletons.Get<SaveFolder>();

    /// <summary>
    /// Whether another running instance of the game uses the save folder. If so, this instance saves nothing.
    /// </summary>
    public static bool IsUsedByOtherInstance => Instance.isUsedByOtherInstance;

    /// <summary>
    /// Whether a file in the save folder could not be read when the game started, usually because another program had
    /// locked it.
    /// </summary>
    public static bool HadUnreadableFile => Instance.files.Exists(static file => file.WasUnreadable);

    /// <summary>
    /// Whether a file that could not be read when the game started still can't be read. As soon as this is false, the
    /// player can restart the game to load all files.
    /// </summary>
    public static bool HasUnreadableFile =>
        Instance.files.Exists(static file => file is { WasUnreadable: true, ExistingContent: null });

    /// <summary>
    /// Whether a file could not be read because the user has no permission to do so. It usually belongs to another user.
    /// </summary>
    public static bool HasForbiddenFile => Instance.files.Exists(static file => file.IsForbidden);

    /// <summary>Returns the full path of a file in the save folder.</summary>
    internal static string GetPath(string fileName) => Path.Combine(Instance.folder, fileName);

    /// <summary>
    /// The name of a file that a second game creates for a moment. When the running game notices it, its window moves
    /// to the front.
    /// </summary>
    public const string ActivationFile = "call";
    const int AnyProgram = -1;

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(int process);

    /// <summary>Brings the window of the other running instance of the game to the front.</summary>
    public static void ActivateOtherWindow()
    {
        // Without this permission, Windows would leave the other window in the background.
        if (OperatingSystem.IsWindows())
            _ = AllowSetForegroundWindow(AnyProgram);
        var path = Path.Combine(Instance.folder, ActivationFile);
        try
        {
            File.WriteAllText(path, "");
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot bring the other window to the front: {e.Message}");
        }
    }

    /// <summary>The error that currently prevents the game from saving, or null if saving works.</summary>
    public static Exception? WriteError => Singletons.Find<SaveFolder>()?.writeError;

    /// <summary>Returns whether an error was caused by a full disk.</summary>
    public static bool IsDiskFull(Exception error) => error is IOException { HResult: DiskFullWindows or DiskFullUnix };

    /// <summary>
    /// Returns whether an error was caused by missing permissions or by a drive that can only be read.
    /// </summary>
    public static bool IsWriteProtected(Exception error) =>
        error is UnauthorizedAccessException or IOException { HResult: ReadOnlyWindows or ReadOnlyUnix };

    /// <summary>
    /// Runs an action as soon as all changes of the current frame are saved, for example to show a reward. If saving
    /// fails, the action runs anyway, because the player sees a warning.
    /// </summary>
    public static void RunAfterSave(Action action) => Instance.afterSave.Add((Instance.frame, action));

    /// <summary>
    /// Saves all changes and waits until they are written. If the drive doesn't respond, the wait ends after a few
    /// seconds and <see cref="WriteError"/> is set.
    /// </summary>
    public static void SaveNow() => Singletons.Find<SaveFolder>()?.WriteAll();

    internal static void Advance() => Singletons.Find<SaveFolder>()?.EndFrame();

    /// <summary>
    /// Starts to track a file, so that it is saved whenever its data changes, and returns the file. If
    /// <paramref name="writeFirst"/> is true, it is written before the files that are already tracked.
    /// </summary>
    /// <param name="writeFirst">
    /// Orders must be written first, then the save with the bought items, then the rest.
    /// </param>
    internal static AutoSavedFile Track(AutoSavedFile file, bool writeFirst = false)
    {
        Instance.files.Insert(writeFirst ? 0 : Instance.files.Count, file);
        file.Folder = Instance;
        return file;
    }

    /// <summary>
    /// Saves all changed files and then stops tracking the given one, even if saving fails. Returns false if its latest
    /// changes could not be saved.
    /// </summary>
    internal bool SaveAllAndUntrack(AutoSavedFile file)
    {
        WriteAll();
        files.Remove(file);
        return isUsedByOtherInstance || !file.HasChanges;
    }

    public void Dispose()
    {
        WriteAll();
        lockFile?.Dispose();
    }

    void EndFrame()
    {
        if (writing is null or { IsCompleted: true })
        {
            HandleWriteResult();
            if (isUsedByOtherInstance || !files.Exists(static file => file.HasChanges))
                lastSavedFrame = frame;
            else if (Time.RealSeconds >= nextTry)
                StartWrite();
            if (!BackgroundWork.IsEnabled)
                HandleWriteResult();
        }
        else if (Time.RealSeconds > writeStartTime + maxWriteTime.TotalSeconds)
            writeError ??= new TimeoutException();
        frame++;
        RunAfterSaveActions();
    }

    void WriteAll()
    {
        WaitForWrite();
        if (writing is not null || isUsedByOtherInstance || !files.Exists(static file => file.HasChanges))
            return;
        StartWrite();
        WaitForWrite();
    }

    /// <summary>
    /// Waits until the current write has finished, but at most eight seconds. Without this limit, a drive that doesn't
    /// respond would keep the window open.
    /// </summary>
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
            file.CopyContent();
        writeFrame = frame;
        writeStartTime = Time.RealSeconds;
        writing = BackgroundWork.Run(() => Write(changed));
    }

    /// <summary>
    /// Writes the given files and returns the error, or null if all were written. If the disk is full, deletes the
    /// picture cache and tries again.
    /// </summary>
    Exception? Write(List<AutoSavedFile> changedFiles)
    {
        var error = TryWrite(changedFiles);
        if (error is not null && IsDiskFull(error) && RasterCache.DeleteAll())
            return TryWrite(changedFiles);
        return error;
    }

    Exception? TryWrite(List<AutoSavedFile> changedFiles)
    {
        Exception? firstError = null;
        foreach (var file in changedFiles)
        {
            try
            {
                // Without a lock, the folder may be missing because it could not be created at the start.
                if (lockFile is null)
                    Directory.CreateDirectory(folder);
                file.Write();
            }
            catch (Exception e)
            {
                firstError ??= e;
                if (file.BlocksOtherFiles)
                    break;
            }
        }
        return firstError;
    }

    void HandleWriteResult()
    {
        if (writing is not { IsCompleted: true, Result: var error })
            return;
        writing = null;
        if (error is null)
        {
            lastSavedFrame = writeFrame;
            writeError = null;
            failures = 0;
        }
        else
        {
            nextTry = Time.RealSeconds + RetrySeconds;
            if (++failures < FailuresBeforeWarning)
                return;
            writeError = error;
            Log.ErrorOnce($"Cannot save the game yet, trying again: {error.Message}");
        }
    }

    void RunAfterSaveActions()
    {
        for (var i = 0; i < afterSave.Count; i++)
        {
            if (afterSave[i].Frame > lastSavedFrame && writeError is null)
                continue;
            var action = afterSave[i].Action;
            afterSave.RemoveAt(i--);
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Error($"An action after saving failed: {e}");
            }
        }
    }
}
