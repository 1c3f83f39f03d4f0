namespace Tolvane.QV.Frame;

/// <summary>A language that players can choose.</summary>
/// <param name="Name">How the choice is stored.</param>
/// <param name="Code">The language of its texts; Brazil reads the Portuguese ones.</param>
/// <param name="ChangeText">What the button of the list says once it is picked.</param>
public sealed record GameLanguage(string Name, string Code, string Flag, string NativeName, string ChangeText)
{
    static readonly Stored<string> chosen = Data.Stored.Computer("save_language", "");

    public static readonly GameLanguage[] All =
    [
        new("Chinese", "zh", "flags/cn", "中文", "更改"),
        new("English", "en", "flags/en", "English", "Change"),
        new("Japanese", "ja", "flags/jp", "日本語", "変更する"),
        new("Korean", "ko", "flags/kr", "한국어", "변경"),
        new("Vietnamese", "vi", "flags/vn", "Tiếng Việt", "Thay đổi"),
        new("Thai", "th", "flags/th", "ไทย", "เปลี่ยน"),
        new("Indonesian", "id", "flags/id", "Indonesia", "Ganti"),
        new("German", "de", "flags/de", "Deutsch", "Ändern"),
        new("French", "fr", "flags/fr", "Français", "Changer"),
        new("Spanish", "es", "flags/es", "Español", "Cambiar"),
        new("Portuguese", "pt", "flags/pt", "Português", "Mudar"),
        new("Brazilians", "pt", "flags/br", "Brasil", "Mudar"),
        new("Russian", "ru", "flags/ru", "Русский", "Изменить"),
    ];

    public static GameLanguage? Find(string name) => Array.Find(All, language => language.Name == name);

    /// <summary>The stored choice, or what the computer speaks where there is none.</summary>
    public static GameLanguage Selected => Find(chosen.Value) ?? FromComputer();

    /// <summary>English for those who speak none of the list.</summary>
    public static GameLanguage FromComputer() =>
        Device.Language switch
        {
            "" => All[0],
            "pt-BR" => Find("Brazilians")!,
            var spoken => Array.Find(All, language => language.Code == spoken.Split('-')[0]) ?? Find("English")!,
        };

    /// <summary>Stores the choice and shows all texts in it.</summary>
    public void Select()
    {
        chosen.Value = Name;
        Texts.SetLanguage(Code);
    }
}
