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
        Copy = new(path);
        GivenUp = new(path);
        connection = new(path, PlayerTables.Version, PlayerTables.All);
        if (connection.Delete<GamePropertyDB>(StartOverKey) > 0)
            PlayerTables.Forget(connection);
        Adapt();
        var lost = LostPlayer.Restore(connection);
        if (lost && !connection.Damaged)
            connection.SetAside("it doesn't know its player");
        // Only who never played has neither a save nor a copy.
        if (lost || connection.Damaged || connection.IsNew && Copy.Exists)
        {
            Mark(RepairedKey);
            // What is missing here must not replace what the cloud still has.
            connection.Execute($"update {nameof(PlayerSaveLoginDBModel)} set copies = ''");
        }
        // A repaired save takes the copy's place only when the player prefers it.
        if (!connection.IsNew && !Repaired)
            connection.KeepOld(LastGoodSave.Name);
    }

    public LastGoodSave Copy { get; }
    public GivenUpSaves GivenUp { get; }

    /// <summary>Something may be missing, and the player has not yet said whether to go on with it.</summary>
    public bool Repaired => connection.Find<GamePropertyDB>(RepairedKey) != null;

    public void StartOver() => Mark(StartOverKey);

    /// <summary>The player goes on with what is here and what he has paid for. When the copy can't be kept for later, he is asked again next time.</summary>
    public void AcceptRepair()
    {
        if (!Copy.Keep())
            return;
        using var copy = Copy.Open();
        if (copy is not null)
            new PaidHere(copy).Keep(connection, anew: false);
        connection.Delete<GamePropertyDB>(RepairedKey);
    }

    /// <summary>Takes the copy in the place of all that is here; the player's data must then be loaded anew.</summary>
    public void UseCopy() =>
        Replace(() =>
        {
            connection.Replace(Copy.Path);
            // He had begun anew since, and now wants this one back.
            connection.Delete<GamePropertyDB>(StartOverKey);
        });

    /// <summary>The player prefers another save: this one stays in a file beside it.</summary>
    public void GiveUp() => connection.KeepOld(GivenUp.Next());

    /// <summary>Another save takes the place of this one, whole or not at all.</summary>
    public void Replace(Action put) =>
        connection.Together(() =>
        {
            using var old = new Remains(connection.Image());
            put();
            Adapt();
            new PaidHere(old).Keep(connection, anew: true);
        });

    /// <summary>Rows of an earlier version, another zone or a strange hand fit this game afterwards.</summary>
    void Adapt()
    {
        SavedRanges.Keep(connection);
        SavedZone.Keep(connection);
        NewPlayer.Fill(connection);
    }

    void Mark(string key) => connection.InsertOrReplace(new GamePropertyDB { pKey = key });

    public void Dispose() => connection.Dispose();
}
