using System.Globalization;
using SQLite;

namespace Tolvane.QV.Data;

/// <summary>
/// The saved values of a main hero or an ally. The item properties contain the <see cref="ItemsDBModel.counterID"/> of
/// the equipped item, or 0.
/// </summary>
public interface IHeroRow
{
    int charID { get; set; }
    int level { get; set; }
    int evolutionLevel { get; set; }
    int itemWeapon { get; set; }
    int itemArmor { get; set; }
    int itemArtifact { get; set; }

    /// <summary>The hero with the values of this row, or null if the design data no longer contains the hero.</summary>
    CharacterModel? Hero { get; }

    /// <summary>Sets the skill levels of a hero to those in this row.</summary>
    void GetListSkill(CharacterModel _hero);

    /// <summary>Copies the skill levels of <see cref="Hero"/> to this row, but doesn't save it.</summary>
    void SaveListSkill();
}

public sealed partial class MainHeroesDBModel : IHeroRow
{
    [Ignore]
    public CharacterModel? Hero => field ??= Game.GetMainHeroWithId(charID)?.WithRow(this);

    /// <summary>Sets all skills to level 1.</summary>
    public void SetListSkill() => skill1Level = skill2Level = skill3Level = 1;

    public void GetListSkill(CharacterModel _hero)
    {
        foreach (var skill in _hero.skillList)
            skill.level = skill.skillID switch
            {
                1 => skill1Level,
                2 => skill2Level,
                3 => skill3Level,
                _ => skill.level,
            };
    }

    public void SaveListSkill()
    {
        int Level(int id, int current) => Hero?.skillList.Find(skill => skill.skillID == id)?.level ?? current;
        skill1Level = Level(1, skill1Level);
        skill2Level = Level(2, skill2Level);
        skill3Level = Level(3, skill3Level);
    }
}

public sealed partial class AllyHeroesDBModel : IHeroRow
{
    [Ignore]
    public CharacterModel? Hero => field ??= CreateAlly();

    CharacterModel? CreateAlly()
    {
        if (Game.GetAlliesHeroWithID(charID)?.WithRow(this) is not { } ally)
            return null;
        ally.isSupport = true;
        ally.index = indexHero;
        return ally;
    }

    public void GetListSkill(CharacterModel _hero)
    {
        // An ally has only one skill, whose level is stored as text.
        if (_hero.skillList is [var skill, ..])
            skill.level =
                int.TryParse(skillLevel, NumberStyles.None, CultureInfo.InvariantCulture, out var level) && level > 0
                    ? level
                    : 1;
    }

    public void SaveListSkill()
    {
        if (Hero?.skillList is [var skill, ..])
            skillLevel = skill.level.ToString(CultureInfo.InvariantCulture);
    }
}
