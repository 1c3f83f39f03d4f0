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

    public void CopyFromHeroStatModel(HeroStatModel stat)
    {
        (name, characterTypes) = (stat.name, stat.characterTypes);
        if (evolutionList.Count == 0) return;
        var (row, growth) = (evolutionList[0], evolutionList[0]._levelUpModel);
        (row.blood, growth.blood) = (stat.hp, stat.hpUpdate);
        (row.damage, growth.damage) = (stat.dmg, stat.dmgUpdate);
        (row.armor, growth.armor) = (stat.armor, stat.armorUpdate);
        (row.atkRate, growth.atkRate) = (stat.fireRate, stat.fireRateUpdate);
        (row.crit, growth.crit) = (stat.headShot, stat.headShotUpdate);
    }

    public bool CheckLearnSkill(int index) => index < skillList.Count && HeroUpgrade.Knows(this, skillList[index]);

    public double GetCombatPower()
    {
        var toughness = (armor * 0.05 + 1) * blood;
        var critical = critRate * (damage + damage * crit / 100 - 1) / 100 + 1;
        // Only scales the figure: it has no part in who is stronger.
        return toughness * (damage * atkRate * critical) * 0.6969f;
    }

    public float GetBuffPassive(CharacterPassive passive, ItemModel item) =>
        passive.AdditionEffect.Favours(item.weaponType) ? passive.AdditionEffect.AValue1 : 0;
    public float GetHeroPassivePercent(ItemModel item) =>
        listPassive.Select(passive => GetBuffPassive(passive, item)).FirstOrDefault(percent => percent > 0);
}
