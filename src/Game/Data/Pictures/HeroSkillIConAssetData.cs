namespace Tolvane.QV.Data;

/// <summary>
/// The pictures of the main heroes and the animations of their guns. The methods return null for an unknown hero.
/// </summary>
public sealed class HeroSkillIConAssetData
{
    public List<HeroSkillIconModel> listKillIconModel = [];

    /// <summary>Returns the hero's portrait.</summary>
    public string? GetHeroIconSprite(int heroId) => Find(heroId)?.heroSpr;

    /// <summary>
    /// Returns the hero's idle animations outside battles, or null. The index is the <see cref="ItemModel.gunSkinID"/>
    /// of the weapon minus 1.
    /// </summary>
    public string[]? GetHeroIdleAnim(int heroId) => Find(heroId)?.gunIdleOutGameAnim;

    /// <summary>
    /// Returns the hero's attack animations, or null. The index is the <see cref="ItemModel.gunSkinID"/> of the weapon
    /// minus 1.
    /// </summary>
    public string[]? GetHeroPvpAttackAnim(int heroId) => Find(heroId)?.gunAttackPvPAnim;

    /// <summary>Returns the icon of a hero's skill, or null if it is unknown.</summary>
    /// <param name="skillID">The number of the skill, from 1.</param>
    public string? GetSkillIcon(int heroId, int skillID) => Find(heroId)?.listSprSkill.ElementAtOrDefault(skillID - 1);

    HeroSkillIconModel? Find(int heroId) => listKillIconModel.Find(hero => hero.heroID == heroId);
}
