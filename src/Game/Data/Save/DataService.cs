namespace Tolvane.QV.Data;

/// <summary>Opens the player's database, repairs it if necessary and adds missing rows.</summary>
public class DataService : IDisposable
{
    const string RepairedKey = "save_repaired";
    const string StartOverKey = "start_over";

    /// <summary>
    /// The value of a scheduled reset whose save has been archived. Earlier versions of the game stored no value.
    /// </summary>
    const string Archived = "archived";

    /// <summary>The open database.</summary>
    public readonly Database connection;

    public DataService(string DatabaseName)
    {
        var path = Path.Combine(Device.DataFolder, DatabaseName);
        LastBackup = new(path);
        ReplacedSaves = new(path);
        connection = new(path, PlayerTables.Version, PlayerTables.All);
        // Earlier versions carried out a reset within a second. If it is still scheduled, the player has put back their
        // backup from before the reset, and must not lose it.
        var startsOver = connection.Find<GamePropertyDB>(StartOverKey)?.pValue == Archived;
        connection.Delete<GamePropertyDB>(StartOverKey);
        if (startsOver)
            PlayerTables.ClearPlayer(connection);
        NormalizeRows();
        var wasRestored = LostPlayer.Restore(connection);
        if (wasRestored && !connection.IsDamaged)
            connection.BackUpDamagedFile("the player's row is missing or incomplete");
        // Only a new player has neither a save nor a backup.
        if (wasRestored || connection.IsDamaged || (connection.IsNew && LastBackup.Exists))
        {
            SetFlag(RepairedKey);
            // Forget which cloud copies this save contains. Otherwise the missing data would be deleted there, too.
            connection.Execute($"update {nameof(PlayerSaveLoginDBModel)} set copies = ''");
        }
        // A repaired save doesn't replace the backup until the player has accepted it. A save with a scheduled reset
        // never does, because it would be reset again if the player put it back. A backup that could not be written yet
        // has priority, because the player may have given up that save. The last save from before an update is never
        // overwritten, because the player may go back to the older version.
        if (!connection.IsNew && !IsRepaired && !startsOver && !connection.IsBackupPending)
            connection.BackUpBeforeNextWrite(
                connection.IsFromOlderVersion ? AutoSavedFile.AppendTimestamp("before-update") : LastGoodSave.FileSuffix
            );
        connection.StartSaving();
    }

    /// <summary>
    /// The backup of the last intact save. It is renewed whenever the game starts with an intact save.
    /// </summary>
    public LastGoodSave LastBackup { get; }

    /// <summary>
    /// The backups of saves that the player has replaced with another one, such as the save from the server.
    /// </summary>
    public ReplacedSaves ReplacedSaves { get; }

    /// <summary>
    /// Whether the save was damaged and then repaired, and the player hasn't decided yet whether to continue with it.
    /// Some of its data may be missing.
    /// </summary>
    public bool IsRepaired => connection.Find<GamePropertyDB>(RepairedKey) != null;

    /// <summary>
    /// Schedules the deletion of the player's progress for the next time the database is opened. Purchases and the
    /// account are kept. The current save is added to <see cref="ReplacedSaves"/>.
    /// </summary>
    public void ScheduleReset()
    {
        ArchiveSave();
        connection.InsertOrReplace(new GamePropertyDB { pKey = StartOverKey, pValue = Archived });
    }

    /// <summary>
    /// Continues with the repaired save and adds the purchases from the last backup. If the backup can't be copied to a
    /// permanent file first, nothing changes and the player is asked again at the next start.
    /// </summary>
    public void AcceptRepair()
    {
        if (!LastBackup.Archive())
            return;
        using var copy = LastBackup.Open();
        if (copy is not null)
            new PurchaseTransfer(copy).Apply(connection, redeliver: false);
        connection.Delete<GamePropertyDB>(RepairedKey);
    }

    /// <summary>
    /// Replaces all data in the database with the last backup. Reload the player's data afterwards, because the objects
    /// in memory are outdated.
    /// </summary>
    public void RestoreBackup() =>
        Replace(() =>
        {
            connection.ReplaceAllRows(LastBackup.Path);
            // A backup from an earlier version of the game may contain a scheduled reset. That version would carry it out
            // if the player went back to it.
            connection.Delete<GamePropertyDB>(StartOverKey);
        });

    /// <summary>
    /// Adds a copy of the current save to <see cref="ReplacedSaves"/>. Call it before another save replaces the current
    /// one.
    /// </summary>
    public void ArchiveSave() => connection.BackUpBeforeNextWrite(ReplacedSaves.PrepareNextSuffix());

    /// <summary>
    /// Replaces the data in the database with another save, which <paramref name="writeData"/> writes. The player's
    /// purchases are kept. If anything fails, nothing changes.
    /// </summary>
    public void Replace(Action writeData) =>
        connection.RunAtomically(() =>
        {
            using var old = new DatabaseSnapshot(connection.Serialize());
            writeData();
            NormalizeRows();
            new PurchaseTransfer(old).Apply(connection, redeliver: true);
        });

    /// <summary>
    /// Corrects invalid values in the database, converts its dates to the current time zone, and adds missing rows.
    /// </summary>
    void NormalizeRows()
    {
        ValidRanges.Enforce(connection);
        SavedTimeZone.AdjustDates(connection);
        NewPlayer.AddMissingRows(connection);
    }

    void SetFlag(string key) => connection.InsertOrReplace(new GamePropertyDB { pKey = key });

    public void Dispose() => connection.Dispose();
}
