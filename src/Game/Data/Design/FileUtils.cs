namespace Tolvane.QV.Data;

/// <summary>Reads design texts into records. A missing text or one with a mistake is an error that names the place.</summary>
public static class FileUtils
{
    public static T LoadJsonFileWithtextAsset<T>(TextAsset textAsset) => Json.Read<T>(textAsset.text, textAsset.name);

    public static T LoadJsonFile<T>(string path) => Json.Read<T>(ContentTexts.Read(path), path);

    /// <summary>Reads a packed text. Its readable source will do as well.</summary>
    public static T LoadTextEncodeFile<T>(string path)
    {
        var text = ContentTexts.Read(path);
        return Json.Read<T>(
            text.TrimStart() is ['{' or '[', ..] ? text : StringToolbox.Base64ZipDecodeString(text),
            path
        );
    }
}
