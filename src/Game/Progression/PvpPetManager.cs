namespace Tolvane.QV.Progression;

/// <summary>The pets that help the player's heroes in the arena.</summary>
public sealed class PvpPetManager
{
    public readonly List<PVPItemDBModel> listPvpPetModel = [];

    public PvpPetManager()
    {
        listPvpPetModel.AddRange(ds.connection.Table<PVPItemDBModel>());
        foreach (var pet in listPvpPetModel)
            pet.level = Math.Max(1, pet.level);
    }

    /// <summary>
    /// Returns the arena bonus of a pet, without the part that grows with its level. Depending on the pet, it is a
    /// percentage, a number of armour points or a number of heroes.
    /// </summary>
    public static int GetBaseBonus(int petID) =>
        petID switch
        {
            1 => GameConstant.pvpBotdmg,
            2 => GameConstant.pvpBotHP,
            3 => GameConstant.pvpBotArmor,
            4 => GameConstant.pvpBotatkRange,
            _ => 1,
        };

    public static PvpPetManager GetInstance() => Singletons.Get<PvpPetManager>();

    public DataService ds => PlayerManager.GetInstance().ds;

    /// <summary>Raised when the player gets a pet or a pet gains a level.</summary>
    public event Action<PVPItemDBModel>? Changed;

    /// <summary>Called after a pet has gained a level. The argument is the pet.</summary>
    public static Action<PVPItemDBModel>? LevelGained { get; set; }

    /// <summary>Returns the player's pet with the given ID, or null.</summary>
    public PVPItemDBModel? GetItemWithID(int id) => listPvpPetModel.Find(pet => pet.id == id);

    /// <summary>Adds a pet, if it is new, and saves it.</summary>
    public void UnloclPet(PVPItemDBModel pet)
    {
        if (!listPvpPetModel.Contains(pet))
            listPvpPetModel.Add(pet);
        PlayerManager.GetInstance().SaveRow(pet);
        Changed?.Invoke(pet);
    }

    /// <summary>Adds a pet. If the player already has it, the pet gains a level instead.</summary>
    public void UnloclPetWithID(int petID)
    {
        var owned = GetItemWithID(petID);
        var pet =
            owned
            ?? new()
            {
                id = petID,
                name = $"bot_name_{petID}",
                evolutionLevel = 1,
            };
        pet.level++;
        UnloclPet(pet);
        if (owned is not null)
            LevelGained?.Invoke(pet);
    }
}
