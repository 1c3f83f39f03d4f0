using System.Globalization;
using SQLite;
using Tolvane.QV.Service;

namespace Tolvane.QV.Server;

/// <summary>
/// Backups of the accounts and keys, stored next to the original files. Both are backed up when the server starts, the
/// accounts also every hour and when it stops. If a file is missing or damaged at the next start, its backup replaces
/// it. The first backup of the accounts on each day is kept for a week, for mistakes that are noticed late.
/// </summary>
sealed class ServerBackups : IAsyncDisposable
{
    const string BackupSuffix = ".last-good";
    static readonly TimeSpan backupInterval = TimeSpan.FromHours(1);

    readonly string accounts;
    readonly CancellationTokenSource stopping = new();
    Task? backupTask;

    /// <summary>Replaces damaged files with their backups.</summary>
    /// <param name="folder">The path of the folder with the keys.</param>
    /// <param name="accounts">The path of the database with the accounts.</param>
    /// <exception cref="InvalidDataException">
    /// A damaged file has no usable backup, or the backup can't be copied.
    /// </exception>
    public ServerBackups(string folder, string accounts)
    {
        this.accounts = accounts;
        RestoreIfDamaged(accounts, CheckTables);
        RestoreIfDamaged(KeyRing.GetPath(folder), static file => KeyRing.Read(file));
    }

    /// <summary>Starts the hourly backups. Call it when all files exist and are open.</summary>
    /// <param name="keys">The path of the key file, or null if the keys don't come from a file.</param>
    public void Start(string? keys)
    {
        if (keys is not null)
            File.Copy(keys, keys + BackupSuffix, overwrite: true);
        backupTask = Task.Run(BackUpHourly);
    }

    public async ValueTask DisposeAsync()
    {
        await stopping.CancelAsync();
        if (backupTask is not null)
        {
            await backupTask;
            BackUp();
        }
        stopping.Dispose();
    }

    /// <summary>Checks a file and replaces it with its backup if necessary.</summary>
    /// <param name="check">Throws an <see cref="InvalidDataException"/> if the file is damaged.</param>
    static void RestoreIfDamaged(string file, Action<string> check)
    {
        var backup = file + BackupSuffix;
        if (!File.Exists(file) && !File.Exists(backup))
            return;
        if (FindError(file, check) is not { } error)
            return;
        if (FindError(backup, check) is not null)
            throw new InvalidDataException(
                $"{file} {error}, and there is no usable backup. To start without the data, move the file and {backup} away"
            );
        // Copy the backup first. If the disk is full, the damaged file then stays in place, and each start names it.
        var newFile = file + ".new";
        try
        {
            File.Copy(backup, newFile, overwrite: true);
        }
        catch (IOException e)
        {
            DeleteIfPossible(newFile);
            throw new InvalidDataException($"{file} {error}, and its backup cannot be copied: {e.Message}", e);
        }
        var existed = File.Exists(file);
        var damagedFile =
            $"{file}.damaged-{TimeProvider.System.GetLocalNow().ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        // Move the write-ahead log, too. Otherwise SQLite would apply it to the backup.
        foreach (var suffix in new[] { "", "-wal", "-shm" })
            if (File.Exists(file + suffix))
                File.Move(file + suffix, damagedFile + suffix);
        File.Move(newFile, file);
        ServerLog.Write(
            $"{file} {error}. It was replaced with its backup from {File.GetLastWriteTime(backup).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture)}{(existed ? $". The damaged file was moved to {damagedFile}" : "")}"
        );
    }

    /// <summary>Returns what is wrong with a file, or null.</summary>
    static string? FindError(string file, Action<string> check)
    {
        if (!File.Exists(file))
            return "is missing";
        if (new FileInfo(file).Length == 0)
            return "is empty";
        try
        {
            check(file);
            return null;
        }
        catch (InvalidDataException e)
        {
            return $"is damaged ({e.Message})";
        }
    }

    static void CheckTables(string file)
    {
        try
        {
            using var connection = new SQLiteConnection(file);
            var result = connection.ExecuteScalar<string>("pragma quick_check(1)");
            if (result != "ok")
                throw new InvalidDataException(result.ReplaceLineEndings(" "));
        }
        catch (SQLiteException e) when (e.Result is SQLite3.Result.Corrupt or SQLite3.Result.NonDBFile)
        {
            throw new InvalidDataException(e.Message, e);
        }
    }

    async Task BackUpHourly()
    {
        try
        {
            for (; ; await Task.Delay(backupInterval, stopping.Token))
                BackUp();
        }
        catch (OperationCanceledException) { }
    }

    /// <summary>Keeps the first backup of the day. It replaces the one from the same weekday of last week.</summary>
    /// <param name="newFile">The temporary path of the copy. The caller deletes the file after an error.</param>
    void KeepDailyBackup(string backup, string newFile)
    {
        var today = TimeProvider.System.GetLocalNow().Date;
        var dailyFile = $"{accounts}.{today.DayOfWeek}";
        if (File.Exists(dailyFile) && File.GetLastWriteTime(dailyFile).Date == today)
            return;
        // If copying is interrupted, last week's backup remains.
        File.Copy(backup, newFile);
        File.SetLastWriteTime(newFile, today);
        File.Move(newFile, dailyFile, overwrite: true);
    }

    /// <summary>
    /// Deletes an incomplete copy to free disk space. If that fails, the next backup tries again.
    /// </summary>
    static void DeleteIfPossible(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Backs up the accounts while the server keeps running.</summary>
    void BackUp()
    {
        var backup = accounts + BackupSuffix;
        var newFile = accounts + BackupSuffix + ".new";
        try
        {
            File.Delete(newFile);
            PrivateFile.Create(newFile).Dispose();
            using (var connection = new SQLiteConnection(accounts, SQLiteOpenFlags.ReadOnly))
                connection.Execute("vacuum into ?", newFile);
            File.Move(newFile, backup, overwrite: true);
            KeepDailyBackup(backup, newFile);
        }
        catch (Exception e) when (e is SQLiteException or IOException or UnauthorizedAccessException)
        {
            ServerLog.Write($"Cannot update the backup {backup}: {e.Message}");
            DeleteIfPossible(newFile);
        }
    }
}
