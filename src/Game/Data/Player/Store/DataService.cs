using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's database, ready with all its tables and the first rows of a new player.</summary>
public class DataService : IDisposable
{
    public readonly Database connection;

    public DataService(string DatabaseName)
    {
        connection = Database.Open(Path.Combine(Device.DataFolder, DatabaseName));
        PlayerTables.Prepare(connection);
        connection.Commit();
    }

    /// <summary>Empties the table of this row class, in the form that the class has today.</summary>
    public virtual void CreateTable<T>()
    {
        connection.DropTable<T>();
        connection.CreateTable<T>();
    }

    public void Dispose() => connection.Dispose();
}
