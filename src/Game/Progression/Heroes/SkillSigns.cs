namespace Tolvane.QV.Progression;

/// <summary>The symbol of each skill of heroes and allies, on the plate that it has everywhere.</summary>
public static class SkillSigns
{
    static readonly Color[] plates = [Palette.Red, Palette.Blue, Palette.Violet, Palette.Green, Palette.Fire],
        ofAllies = [Palette.Green, Palette.Fire, Palette.Blue, Palette.Gold, Palette.Red, "#3DAA4C", Palette.Violet, Palette.Green, Palette.Gold];

    public static Sign Of(CharacterModel hero, SkillModel skill) => hero.isSupport ? Sign.Round(skill.spritePath ?? "", ofAllies[(hero.charID - 1) % ofAllies.Length])
        : Sign.Round(GameAssetDataManager.GetInstance().heroSkillIConData.GetSkillIcon(hero.charID, skill.skillID) ?? "", plates[(hero.charID + skill.skillID - 2) % plates.Length]);
}
