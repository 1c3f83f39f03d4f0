using System.Globalization;

namespace Tolvane.QV.Progression;

/// <summary>The icons and the descriptions of hero and ally skills.</summary>
public static class SkillIcons
{
    static readonly Color[] plates = [Palette.Red, Palette.Blue, Palette.Violet, Palette.Green, Palette.Fire];
    static readonly Color[] allyPlates =
    [
        Palette.Green,
        Palette.Fire,
        Palette.Blue,
        Palette.Gold,
        Palette.Red,
        "#3DAA4C",
        Palette.Violet,
        Palette.Green,
        Palette.Gold,
    ];

    /// <summary>Returns the localisation key of the description of a hero's skill.</summary>
    public static string GetDescriptionKey(CharacterModel hero, SkillModel skill) =>
        hero.isSupport
            ? skill.description
            : string.Create(CultureInfo.InvariantCulture, $"hero_{hero.charID}_skill_{skill.skillID}_des");

    /// <summary>
    /// Returns the localised description of a hero's skill, followed by a line with its stats, such as damage and
    /// cooldown.
    /// </summary>
    public static string GetDescription(CharacterModel hero, SkillModel skill) =>
        string.Join(
            '\n',
            new[] { Texts.Localize(GetDescriptionKey(hero, skill)), SkillRows.FormatValues(skill) }.Where(static line =>
                line.Length > 0
            )
        );

    /// <summary>Returns the icon of a hero's skill on a coloured background.</summary>
    public static Icon Get(CharacterModel hero, SkillModel skill) =>
        hero.isSupport
            ? Icon.OnPlate(skill.spritePath ?? "", allyPlates[(hero.charID - 1) % allyPlates.Length])
            : Icon.OnPlate(
                GameAssetDataManager.GetInstance().heroSkillIConData.GetSkillIcon(hero.charID, skill.skillID) ?? "",
                plates[(hero.charID + skill.skillID - 2) % plates.Length]
            );
}
