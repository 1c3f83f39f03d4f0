namespace Tolvane.QV.Progression;

/// <summary>A hero as designed, and as a copy with level and evolution, as owned.</summary>
[Within(0)]
public sealed class CharacterModel
{
    public string name = "", description = "";
    public int charID;
    public int level, levelMax, evolutionLevel;
    public float damage, atkRate, crit, critRate, blood, slow, stun, armor, atkRange, fallBack, percentEffect, regain;
    public float timeSlow;
    public int index;
    public float NormalBulletSpeed = 0.5f;
    public string? sprite, spritePath;
    public List<SkillModel> skillList = [];
    public List<EvolutionLevel> evolutionList = [];
    public CharacterPassive Passive = new();
    public List<CharacterPassive> listPassive = [];
    public CharacterType characterTypes;
    public DamageType damageTypes;
    public GameItemsType gameItemType;
    public bool equip;
    public bool isSupport;
    public ItemRank itemRank;
    public Vector2 scrollPos;

    /// <summary>One who can grow without the other.</summary>
    public CharacterModel Copy()
    {
        var copy = (CharacterModel)MemberwiseClone();
        copy.skillList = skillList.ConvertAll(static skill => skill.Copy());
        copy.evolutionList = evolutionList.ConvertAll(static row => row.Copy());
        copy.listPassive = [.. listPassive];
        return copy;
    }

    public float GetBuffPassive(CharacterPassive passive, ItemModel item) =>
        passive.AdditionEffect.Favours(item.weaponType) ? passive.AdditionEffect.AValue1 : 0;
    public float GetHeroPassivePercent(ItemModel item) =>
        listPassive.Select(passive => GetBuffPassive(passive, item)).FirstOrDefault(percent => percent > 0);
}
