using SQLite;

namespace Tolvane.QV.Data;

public sealed partial class MainHeroesDBModel
{
    /// <summary>The hero's saved skills by id.</summary>
    [Ignore] public Dictionary<int, SkillModel> listSkill { get; } = [];

    public void CopyFromOther(MainHeroesDBModel other)
    {
        (charID, level, evolutionLevel, enlessLevel) = (other.charID, other.level, other.evolutionLevel, other.enlessLevel);
        (itemWeapon, itemArmor, itemArtifact) = (other.itemWeapon, other.itemArmor, other.itemArtifact);
        (skill1Level, skill2Level, skill3Level) = (other.skill1Level, other.skill2Level, other.skill3Level);
    }

    /// <summary>Starts all skills at level 1.</summary>
    public void SetListSkill(CharacterModel _hero)
    {
        listSkill.Clear();
        foreach (var skill in _hero.skillList)
        {
            skill.level = 1;
            listSkill[skill.skillID] = skill;
        }
        SaveListSkill();
    }

    /// <summary>Gives the hero's skills the levels of this row.</summary>
    public void GetListSkill(CharacterModel _hero)
    {
        listSkill.Clear();
        foreach (var skill in _hero.skillList.Where(skill => skill.skillID is >= 1 and <= 3))
        {
            skill.level = skill.skillID switch { 1 => skill1Level, 2 => skill2Level, _ => skill3Level };
            listSkill[skill.skillID] = skill;
        }
    }

    /// <summary>Takes the skills' levels into this row, which is still to be saved.</summary>
    public void SaveListSkill()
    {
        skill1Level = listSkill.GetValueOrDefault(1)?.level ?? skill1Level;
        skill2Level = listSkill.GetValueOrDefault(2)?.level ?? skill2Level;
        skill3Level = listSkill.GetValueOrDefault(3)?.level ?? skill3Level;
    }

    public void EquipItem(ItemModel? newItem, ItemModel? curItem)
    {
        Wear(newItem ?? curItem, newItem?.counterID ?? 0);
        PlayerManager.GetInstance().SaveMainHeroes(this);
    }

    public void UnEquipItem(ItemModel? curItem) => EquipItem(null, curItem);

    void Wear(ItemModel? item, int counter)
    {
        if (item?.itemType == ItemType.Weapon) itemWeapon = counter;
        if (item?.itemType == ItemType.Armor) itemArmor = counter;
        if (item?.itemType == ItemType.Artifact) itemArtifact = counter;
    }
}

public sealed partial class AllyHeroesDBModel
{
    public void EquipItem(ItemModel? newItem, ItemModel? curItem)
    {
        Wear(newItem ?? curItem, newItem?.counterID ?? 0);
        PlayerManager.GetInstance().SaveAllyHeroes(this);
    }

    public void UnEquipItem(ItemModel? curItem) => EquipItem(null, curItem);

    void Wear(ItemModel? item, int counter)
    {
        if (item?.itemType == ItemType.Weapon) itemWeapon = counter;
        if (item?.itemType == ItemType.Armor) itemArmor = counter;
        if (item?.itemType == ItemType.Artifact) itemArtifact = counter;
    }
}

public sealed partial class ItemsDBModel
{
    /// <summary>The item record that screens and battles use for this row.</summary>
    [Ignore] public ItemModel? _itemModel { get; set; }
}
