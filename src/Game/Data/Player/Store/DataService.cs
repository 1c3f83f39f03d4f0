using SQLite;

namespace Tolvane.QV.Data;

/// <summary>The player's database, ready with all its tables and the first rows of a new player.</summary>
public class DataService : IDisposable
{
    public readonly Database _connection;

    public DataService(string DatabaseName)
    {
        _connection = Database.Open(Path.Combine(Device.DataFolder, DatabaseName));
        PlayerTables.Prepare(_connection);
        _connection.Commit();
    }

    public Database connection => _connection;

    /// <summary>Empties the table of this row class, in the form that the class has today.</summary>
    public virtual void CreateTable<T>()
    {
        _connection.DropTable<T>();
        _connection.CreateTable<T>();
    }

    public bool CreateItem<T>(T data)
    {
        try
        {
            return _connection.Insert(data) == 1;
        }
        catch (SQLiteException e)
        {
            Log.Error($"{typeof(T).Name}: {e.Message}");
            return false;
        }
    }

    public void Dispose() => _connection.Dispose();
}
