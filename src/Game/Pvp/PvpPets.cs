namespace Tolvane.QV.Pvp;

/// <summary>What the five pets do for the player's heroes in the arena.</summary>
public static class PvpPets
{
    public const int Count = 5;
    public const int Shell = 3;
    const int Claws = 1;
    const int Wrench = 2;
    const int Eyes = 4;
    const int ExtraPlace = 5;

    /// <summary>What a pet adds at this level: percent, points of armour, or places in the team.</summary>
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

    /// <summary>A further place helps only who has a hero for it.</summary>
    public static bool HasNoEffect(int pet) => pet == ExtraPlace && Squad.Heroes.Count() <= PvpTeamManager.MaxHeroes;

    /// <summary>Heroes who may fight besides those whom the season allows.</summary>
    public static int GetExtraPlaces(IEnumerable<PVPItemDBModel> pets) =>
        pets.Where(static pet => pet.id == ExtraPlace).Sum(static pet => pet.level);
}
