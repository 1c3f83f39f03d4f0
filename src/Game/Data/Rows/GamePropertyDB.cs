using System.Globalization;
using SQLite;

namespace Tolvane.QV.Data;

/// <summary>One named value of the player. Features with a single number, date or text keep it here.</summary>
public sealed class GamePropertyDB
{
    [PrimaryKey, Unique] public string? pKey { get; set; }
    public string? pValue { get; set; }

    static Database Database => PlayerManager.GetInstance().ds.connection;

    /// <summary>The stored text, or null when the key was never written.</summary>
    public static string? Find(string key) => Database.Find<GamePropertyDB>(key)?.pValue;
    public static void Set(string key, string value) => Database.InsertOrReplace(new GamePropertyDB { pKey = key, pValue = value });

    /// <summary>The stored number; when there is none or it is no number, <paramref name="otherwise"/>.</summary>
    public static double Number(string key, double otherwise = 0) =>
        double.TryParse(Find(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public static void Set(string key, double value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>All rows whose key begins so.</summary>
    public static List<GamePropertyDB> StartingWith(string prefix) =>
        Database.Query<GamePropertyDB>("select * from GamePropertyDB where substr(pKey, 1, ?) = ? order by pKey", prefix.Length, prefix);
}
