namespace Tolvane.QV.Data;

/// <summary>The player's database, sound and with the first rows of a new player.</summary>
public class DataService : IDisposable
{
    const string LastGood = "last-good", RepairedKey = "save_repaired", StartOverKey = "start_over";

    readonly string copy;
    public readonly Database connection;

    public DataService(string DatabaseName)
    {
        var path = Path.Combine(Device.DataFolder, DatabaseName);
        copy = $"{path}.{LastGood}";
        connection = new(path, PlayerTables.Version, PlayerTables.All);
        if (connection.Delete<GamePropertyDB>(StartOverKey) > 0) PlayerTables.Forget(connection);
        SavedRanges.Keep(connection);
        var lost = LostPlayer.Restore(connection);
        if (lost && !connection.Damaged) connection.SetAside("it doesn't know its player");
        NewPlayer.Fill(connection);
        if (lost || connection.Damaged) Mark(RepairedKey);
        // A repaired save takes the copy's place only when the player prefers it.
        if (!connection.IsNew && !Repaired) connection.KeepOld(LastGood);
    }

    /// <summary>Something may be missing, and the player has not yet said whether to go on with it.</summary>
    public bool Repaired => connection.Find<GamePropertyDB>(RepairedKey) != null;
    /// <summary>From when the last good copy is, if there is one.</summary>
    public DateTime? CopyTime => File.Exists(copy) ? File.GetLastWriteTime(copy) : null;

    public void StartOver() => Mark(StartOverKey);
    public void AcceptRepair() => connection.Delete<GamePropertyDB>(RepairedKey);
    /// <summary>Takes the copy in the place of all that is here; the player's data must then be loaded anew.</summary>
    public void UseCopy() => connection.Replace(copy);

    void Mark(string key) => connection.InsertOrReplace(new GamePropertyDB { pKey = key });

    public void Dispose() => connection.Dispose();
}
