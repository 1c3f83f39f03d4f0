namespace Tolvane.QV.Data;

/// <summary>Pictures and gun animations of the main heroes.</summary>
public sealed class HeroSkillIConAssetData
{
    public List<HeroSkillIconModel> listKillIconModel = [];

    public string? GetHeroIconSprite(int heroId) => Find(heroId)?.heroSpr;

    public string[]? GetHeroIdleAnim(int heroId) => Find(heroId)?.gunIdleOutGameAnim;

    public string[]? GetHeroPvpAttackAnim(int heroId) => Find(heroId)?.gunAttackPvPAnim;

    public string? GetSkillIcon(int heroId, int skillID) => Find(heroId)?.listSprSkill.ElementAtOrDefault(skillID - 1);

    HeroSkillIconModel? Find(int heroId) => listKillIconModel.Find(hero => hero.heroID == heroId);
}
