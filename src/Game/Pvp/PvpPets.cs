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
    /// Returns the bonus from a pet at the given level. Depending on the pet, it is a percentage, a number of armour
    /// points or a number of additional heroes.
    /// </summary>
    /// <param name="petId">The ID of the pet, from 1 to <see cref="Count"/>.</param>
    public static int GetBonus(int petId, int level) =>
        petId switch
        {
            DamagePetId => GameConstant.pvpBotdmg + GameConstant.pvpBotdmgLvUp * level,
            HealthPetId => GameConstant.pvpBotHP + GameConstant.pvpBotHPLvUp * level,
            ArmourPetId => GameConstant.pvpBotArmor + GameConstant.pvpBotArmorLvUp * level,
            RangePetId => GameConstant.pvpBotatkRange + GameConstant.pvpBotatkRangeLvUp * level,
            ExtraSlotPetId => level,
            _ => 0,
        };

    /// <summary>
    /// Adds the bonus of <paramref name="pet"/> to the values in <paramref name="heroData"/>. Depending on the pet,
    /// this is the damage, health, armour or range.
    /// </summary>
    public static void ApplyBonus(HeroData heroData, PVPItemDBModel pet)
    {
        var value = GetBonus(pet.id, pet.level);
        switch (pet.id)
        {
            case DamagePetId:
                heroData.dmgBuffPercent = value;
                break;
            case HealthPetId:
                heroData.hpBuffPercent = value;
                break;
            case ArmourPetId:
                heroData.armorBuff = value;
                break;
            case RangePetId:
                heroData.atkRangeBuff = value;
                break;
        }
    }

    /// <summary>
    /// Returns whether a pet would currently be useless to the player. This is the case if the pet allows another hero
    /// in the team, but the player has no hero left for it.
    /// </summary>
    public static bool HasNoEffect(int petId) =>
        petId == ExtraSlotPetId && Squad.OwnedHeroes.Count() <= PvpTeamManager.MaxHeroes;

    /// <summary>Returns how many heroes the given pets add to the maximum size of the team.</summary>
    public static int GetExtraSlots(IEnumerable<PVPItemDBModel> pets) =>
        pets.Where(static pet => pet.id == ExtraSlotPetId).Sum(static pet => pet.level);
}
