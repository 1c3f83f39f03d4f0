using System.Globalization;
using SQLite;

namespace Tolvane.QV.Data;

public sealed partial class MainHeroesDBModel : IEquippedRow
{
    /// <summary>The hero's saved skills by id.</summary>
    [Ignore] public Dictionary<int, SkillModel> listSkill { get; } = [];

    /// <summary>Starts all skills at level 1.</summary>
    public void SetListSkill() => skill1Level = skill2Level = skill3Level = 1;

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
}

public sealed partial class AllyHeroesDBModel : IEquippedRow
{
    /// <summary>The level of the ally's one skill, which is kept as text.</summary>
    [Ignore] public int SkillLevel
    {
        get => int.TryParse(skillLevel, NumberStyles.None, CultureInfo.InvariantCulture, out var level) && level > 0 ? level : 1;
        set => skillLevel = value.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>The row of somebody who wears items; its columns hold their counterID, 0 for none.</summary>
public interface IEquippedRow
{
    int itemWeapon { get; set; }
    int itemArmor { get; set; }
    int itemArtifact { get; set; }
}

public static class EquippedRows
{
    /// <summary>Puts the new item in the place of the old one; without a new one the place stays empty.</summary>
    public static void EquipItem(this IEquippedRow row, ItemModel? newItem, ItemModel? curItem)
    {
        var counter = newItem?.counterID ?? 0;
        switch ((newItem ?? curItem)?.itemType)
        {
            case ItemType.Weapon: row.itemWeapon = counter; break;
            case ItemType.Armor: row.itemArmor = counter; break;
            case ItemType.Artifact: row.itemArtifact = counter; break;
        }
        PlayerManager.GetInstance().SaveRow(row);
    }
}

public sealed partial class ItemsDBModel
{
    /// <summary>The item record that screens and battles use for this row.</summary>
    [Ignore] public ItemModel? _itemModel { get; set; }
}
