using System.Globalization;
using SQLite;

namespace Tolvane.QV.Data;

/// <summary>What is saved of a hero or ally: how far he has come, and the counterID of what he wears, 0 for nothing.</summary>
public interface IHeroRow
{
    int charID { get; set; }
    int level { get; set; }
    int evolutionLevel { get; set; }
    int itemWeapon { get; set; }
    int itemArmor { get; set; }
    int itemArtifact { get; set; }

    /// <summary>Who screens and battles use; none when he is no longer designed.</summary>
    CharacterModel? Hero { get; }

    /// <summary>Gives the hero's skills the levels of this row.</summary>
    void GetListSkill(CharacterModel _hero);

    /// <summary>Takes the skills' levels into this row, which is still to be saved.</summary>
    void SaveListSkill();
}

public sealed partial class MainHeroesDBModel : IHeroRow
{
    [Ignore]
    public CharacterModel? Hero => field ??= Game.GetMainHeroWithId(charID)?.WithRow(this);

    /// <summary>Starts all skills at level 1.</summary>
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
        int Level(int id, int now) => Hero?.skillList.Find(skill => skill.skillID == id)?.level ?? now;
        skill1Level = Level(1, skill1Level);
        skill2Level = Level(2, skill2Level);
        skill3Level = Level(3, skill3Level);
    }
}

public sealed partial class AllyHeroesDBModel : IHeroRow
{
    [Ignore]
    public CharacterModel? Hero => field ??= Enlist();

    CharacterModel? Enlist()
    {
        if (Game.GetAlliesHeroWithID(charID)?.WithRow(this) is not { } ally)
            return null;
        ally.isSupport = true;
        ally.index = indexHero;
        return ally;
    }

    /// <summary>He has one skill, whose level is kept as text.</summary>
    public void GetListSkill(CharacterModel _hero)
    {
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
