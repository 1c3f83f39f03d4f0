namespace Tolvane.QV.Data;

/// <summary>The player's database, sound and with the first rows of a new player.</summary>
public class DataService : IDisposable
{
    const string RepairedKey = "save_repaired";
    const string StartOverKey = "start_over";

    public readonly Database connection;

    public DataService(string DatabaseName)
    {
        var path = Path.Combine(Device.DataFolder, DatabaseName);
        LastGood = new(path);
        GivenUpSaves = new(path);
        connection = new(path, PlayerTables.Version, PlayerTables.All);
        if (connection.Delete<GamePropertyDB>(StartOverKey) > 0)
            PlayerTables.ClearPlayer(connection);
        NormalizeRows();
        var lost = LostPlayer.Restore(connection);
        if (lost && !connection.IsDamaged)
            connection.BackUpDamaged("it doesn't know its player");
        // Only who never played has neither a save nor a copy.
        if (lost || connection.IsDamaged || connection.IsNew && LastGood.Exists)
        {
            SetFlag(RepairedKey);
            // What is missing here must not replace what the cloud still has.
            connection.Execute($"update {nameof(PlayerSaveLoginDBModel)} set copies = ''");
        }
        // A repaired save takes the copy's place only when the player prefers it.
        if (!connection.IsNew && !IsRepaired)
            connection.BackUpAs(LastGoodSave.Name);
    }

    public LastGoodSave LastGood { get; }
    public GivenUpSaves GivenUpSaves { get; }

    /// <summary>Something may be missing, and the player has not yet said whether to go on with it.</summary>
    public bool IsRepaired => connection.Find<GamePropertyDB>(RepairedKey) != null;

    public void ScheduleReset() => SetFlag(StartOverKey);

    /// <summary>The player goes on with what is here and what he has paid for. When the copy can't be kept for later, he is asked again next time.</summary>
    public void AcceptRepair()
    {
        if (!LastGood.Archive())
            return;
        using var copy = LastGood.Open();
        if (copy is not null)
            new PurchaseTransfer(copy).Apply(connection, anew: false);
        connection.Delete<GamePropertyDB>(RepairedKey);
    }

    /// <summary>Takes the copy in the place of all that is here; the player's data must then be loaded anew.</summary>
    public void RestoreLastGood() =>
        Replace(() =>
        {
            connection.Replace(LastGood.Path);
            // He had begun anew since, and now wants this one back.
            connection.Delete<GamePropertyDB>(StartOverKey);
        });

    /// <summary>The player prefers another save: this one stays in a file beside it.</summary>
    public void ArchiveSave() => connection.BackUpAs(GivenUpSaves.GetNextName());

    /// <summary>Another save takes the place of this one, whole or not at all.</summary>
    public void Replace(Action put) =>
        connection.RunAtomically(() =>
        {
            using var old = new DatabaseSnapshot(connection.Image());
            put();
            NormalizeRows();
            new PurchaseTransfer(old).Apply(connection, anew: true);
        });

    /// <summary>Rows of an earlier version, another zone or a strange hand fit this game afterwards.</summary>
    void NormalizeRows()
    {
        ValidRanges.Enforce(connection);
        SavedTimeZone.AdjustDates(connection);
        NewPlayer.AddMissingRows(connection);
    }

    void SetFlag(string key) => connection.InsertOrReplace(new GamePropertyDB { pKey = key });

    public void Dispose() => connection.Dispose();
}
