namespace Tolvane.QV.Frame;

/// <summary>A language that the player can choose.</summary>
/// <param name="Name">The name under which the choice is stored. Don't change it.</param>
/// <param name="Code">The language code of the texts. Brazil uses the Portuguese texts.</param>
/// <param name="ChangeText">The text of the button that switches to this language, in the language itself.</param>
public sealed record GameLanguage(string Name, string Code, string Flag, string NativeName, string ChangeText)
{
    static readonly Stored<string> selectedName = Data.Stored.ForComputer("save_language", "");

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

    /// <summary>
    /// Returns the language with the given <see cref="Name"/>, such as "German", or null if there is none.
    /// </summary>
    public static GameLanguage? Find(string name) => Array.Find(All, language => language.Name == name);

    /// <summary>
    /// The language that the player has chosen, or the language of the computer if there is no choice yet.
    /// </summary>
    public static GameLanguage Selected => Find(selectedName.Value) ?? FromComputer();

    /// <summary>
    /// Returns the language of the computer. If the game isn't available in it, returns English. If the computer
    /// doesn't report a language, returns Chinese.
    /// </summary>
    public static GameLanguage FromComputer() =>
        Device.Language switch
        {
            "" => All[0],
            "pt-BR" => Find("Brazilians")!,
            var code => Array.Find(All, language => language.Code == code.Split('-')[0]) ?? Find("English")!,
        };

    /// <summary>Switches all text in the game to this language, and stores the choice for the next start.</summary>
    public void Select()
    {
        selectedName.Value = Name;
        Texts.SetLanguage(Code);
    }
}
