namespace Tolvane.QV.Pvp;

/// <summary>The bonuses that the five pets give to the player's heroes in the arena.</summary>
public static class PvpPets
{
    /// <summary>The number of pets. Their IDs start at 1.</summary>
    public const int Count = 5;

    /// <summary>The ID of the pet that adds armour.</summary>
    public const int Shell = 3;
    const int Claws = 1;
    const int Wrench = 2;
    const int Eyes = 4;
    const int ExtraPlace = 5;

    /// <summary>
    /// Returns the bonus of a pet at a level. Depending on the pet, it is a percentage, armour points or a number of
    /// heroes.
    /// </summary>
    /// <param name="pet">The ID of the pet, from 1 to <see cref="Count"/>.</param>
    public static int GetBonus(int pet, int level) =>
        pet switch
        {
            Claws => GameConstant.pvpBotdmg + GameConstant.pvpBotdmgLvUp * level,
            Wrench => GameConstant.pvpBotHP + GameConstant.pvpBotHPLvUp * level,
            Shell => GameConstant.pvpBotArmor + GameConstant.pvpBotArmorLvUp * level,
            Eyes => GameConstant.pvpBotatkRange + GameConstant.pvpBotatkRangeLvUp * level,
            ExtraPlace => level,
            _ => 0,
        };

    /// <summary>Adds the bonus of a pet to a hero's combat values.</summary>
    public static void ApplyBonus(HeroData hero, PVPItemDBModel pet)
    {
        var value = GetBonus(pet.id, pet.level);
        switch (pet.id)
        {
            case Claws:
                hero.dmgBuffPercent = value;
                break;
            case Wrench:
                hero.hpBuffPercent = value;
                break;
            case Shell:
                hero.armorBuff = value;
                break;
            case Eyes:
                hero.atkRangeBuff = value;
                break;
        }
    }

    /// <summary>
    /// Returns whether a pet would currently be useless. An extra slot in the team only helps players who have another
    /// hero for it.
    /// </summary>
    public static bool HasNoEffect(int pet) => pet == ExtraPlace && Squad.Heroes.Count() <= PvpTeamManager.MaxHeroes;

    /// <summary>Returns the number of heroes that may fight in addition to the season's limit.</summary>
    public static int GetExtraPlaces(IEnumerable<PVPItemDBModel> pets) =>
        pets.Where(static pet => pet.id == ExtraPlace).Sum(static pet => pet.level);
}
