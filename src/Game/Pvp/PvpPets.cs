namespace Tolvane.QV.Pvp;

/// <summary>Calculates the bonuses of the five pets, which support the player's heroes in the arena.</summary>
public static class PvpPets
{
    /// <summary>The number of pets. Their IDs start at 1.</summary>
    public const int Count = 5;

    /// <summary>The ID of the pet that adds armour.</summary>
    public const int ArmourPetId = 3;
    const int DamagePetId = 1;
    const int HealthPetId = 2;
    const int RangePetId = 4;
    const int ExtraSlotPetId = 5;

    /// <summary>
    /// Returns the bonus of a pet at a level. Depending on the pet, it is a percentage, armour points or a number of
    /// heroes.
    /// </summary>
    /// <param name="pet">The ID of the pet, from 1 to <see cref="Count"/>.</param>
    public static int GetBonus(int pet, int level) =>
        pet switch
        {
            DamagePetId => GameConstant.pvpBotdmg + GameConstant.pvpBotdmgLvUp * level,
            HealthPetId => GameConstant.pvpBotHP + GameConstant.pvpBotHPLvUp * level,
            ArmourPetId => GameConstant.pvpBotArmor + GameConstant.pvpBotArmorLvUp * level,
            RangePetId => GameConstant.pvpBotatkRange + GameConstant.pvpBotatkRangeLvUp * level,
            ExtraSlotPetId => level,
            _ => 0,
        };

    /// <summary>Adds the bonus of a pet to a hero's combat values.</summary>
    public static void ApplyBonus(HeroData hero, PVPItemDBModel pet)
    {
        var value = GetBonus(pet.id, pet.level);
        switch (pet.id)
        {
            case DamagePetId:
                hero.dmgBuffPercent = value;
                break;
            case HealthPetId:
                hero.hpBuffPercent = value;
                break;
            case ArmourPetId:
                hero.armorBuff = value;
                break;
            case RangePetId:
                hero.atkRangeBuff = value;
                break;
        }
    }

    /// <summary>
    /// Returns whether a pet would currently have no effect. An extra slot in the team only helps players who have
    /// another hero for it.
    /// </summary>
    public static bool HasNoEffect(int pet) =>
        pet == ExtraSlotPetId && Squad.Heroes.Count() <= PvpTeamManager.MaxHeroes;

    /// <summary>Returns the number of heroes that may fight in addition to the season's limit.</summary>
    public static int GetExtraSlots(IEnumerable<PVPItemDBModel> pets) =>
        pets.Where(static pet => pet.id == ExtraSlotPetId).Sum(static pet => pet.level);
}
