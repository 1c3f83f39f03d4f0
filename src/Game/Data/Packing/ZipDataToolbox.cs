namespace Tolvane.QV.Data;

/// <summary>Converts rows of the save to and from packed JSON, the format of the cloud copies.</summary>
public static class ZipDataToolbox
{
    /// <summary>
    /// Returns the row in a packed text. Returns null if the text is empty or damaged, or if the table is unknown.
    /// </summary>
    /// <param name="keyType">The name of the table.</param>
    public static object? LoadZipJsonData(string keyType, string? data) =>
        !string.IsNullOrEmpty(data) && PlayerTables.FindRowType(keyType) is { } type
            ? TryConvert(() => Read(type, data))
            : null;

    /// <summary>
    /// Adds the row in a packed text to a list and returns the list. If the text is empty or damaged, the list stays
    /// unchanged.
    /// </summary>
    public static List<T> LoadZipJsonData<T>(List<T> _list, string? data)
        where T : class
    {
        if (!string.IsNullOrEmpty(data) && TryConvert(() => Read(typeof(T), data)) is T record)
            _list.Add(record);
        return _list;
    }

    /// <summary>Returns a row as packed JSON, or an empty string if that fails.</summary>
    public static string GetZipJsonData<T>(T data)
        where T : class => TryConvert(() => StringToolbox.Base64ZipEncodeString(Json.Serialize(data))) ?? "";

    static object Read(Type type, string data) =>
        Json.ReadLenient(type, StringToolbox.Base64ZipDecodeString(data), type.Name);

    static T? TryConvert<T>(Func<T> convert)
        where T : class
    {
        try
        {
            return convert();
        }
        catch (Exception e) when (e is InvalidDataException or NotSupportedException or ArgumentException)
        {
            Log.Error($"Cannot convert a row of the save, skipping it: {e.Message}");
            return null;
        }
    }
}
