namespace Tolvane.QV.Data;

/// <summary>
/// Reads design files into typed records. If a file is missing or invalid, the exception contains its name.
/// </summary>
public static class FileUtils
{
    /// <summary>Returns the record that a text asset contains as JSON.</summary>
    public static T LoadJsonFileWithtextAsset<T>(TextAsset textAsset) => Json.Read<T>(textAsset.text, textAsset.name);

    /// <summary>Returns the record in a JSON file.</summary>
    /// <param name="path">The path in the data folder, without an extension.</param>
    public static T LoadJsonFile<T>(string path) => Json.Read<T>(ContentTexts.Read(path), path);

    /// <summary>Returns the record in a packed or a plain JSON file.</summary>
    /// <param name="path">The path in the data folder, without an extension.</param>
    public static T LoadTextEncodeFile<T>(string path)
    {
        var text = ContentTexts.Read(path);
        return Json.Read<T>(
            text.TrimStart() is ['{' or '[', ..] ? text : StringToolbox.Base64ZipDecodeString(text),
            path
        );
    }
}
