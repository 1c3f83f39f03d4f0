namespace Tolvane.QV.Data;

/// <summary>Single records as packed texts, the form in which the cloud keeps the rows of the player's tables.</summary>
public static class ZipDataToolbox
{
    /// <summary>The row, or null for a damaged text or a name that is no table.</summary>
    public static object? LoadZipJsonData(string keyType, string? data) =>
        !string.IsNullOrEmpty(data) && PlayerTables.Find(keyType) is { } type ? Try(() => Read(type, data)) : null;

    /// <summary>Adds the record to the list; a damaged text adds nothing.</summary>
    public static List<T> LoadZipJsonData<T>(List<T> _list, string? data)
        where T : class
    {
        if (!string.IsNullOrEmpty(data) && Try(() => Read(typeof(T), data)) is T record)
            _list.Add(record);
        return _list;
    }

    public static string GetZipJsonData<T>(T data)
        where T : class => Try(() => StringToolbox.Base64ZipEncodeString(Json.Write(data))) ?? "";

    static object Read(Type type, string data) =>
        Json.ReadLenient(type, StringToolbox.Base64ZipDecodeString(data), type.Name);

    static T? Try<T>(Func<T> work)
        where T : class
    {
        try
        {
            return work();
        }
        catch (Exception e) when (e is InvalidDataException or NotSupportedException or ArgumentException)
        {
            Log.Error($"A packed record is left out: {e.Message}");
            return null;
        }
    }
}
