namespace Tolvane.QV.Progression;

/// <summary>The player's pets.</summary>
public sealed class PvpPetManager
{
    public readonly List<PVPItemDBModel> listPvpPetModel = [];

    public PvpPetManager()
    {
        listPvpPetModel.AddRange(ds.connection.Table<PVPItemDBModel>());
        foreach (var pet in listPvpPetModel)
            pet.level = Math.Max(1, pet.level);
    }

    /// <summary>How much a pet brings at its first level: percent, points of armour, or heroes.</summary>
    public static int GetBasePower(int petID) =>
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

    /// <summary>A pet was gained or grew.</summary>
    public event Action<PVPItemDBModel>? Changed;

    /// <summary>Shows the player that a pet has grown; its screen sets it.</summary>
    public static Action<PVPItemDBModel>? ShowLevelUp { get; set; }

    public PVPItemDBModel? GetItemWithID(int id) => listPvpPetModel.Find(pet => pet.id == id);

    public void UnloclPet(PVPItemDBModel pet)
    {
        if (!listPvpPetModel.Contains(pet))
            listPvpPetModel.Add(pet);
        PlayerManager.GetInstance().SaveRow(pet);
        Changed?.Invoke(pet);
    }

    /// <summary>Gives a pet; one already owned gains a level.</summary>
    public void UnloclPetWithID(int petID)
    {
        var known = GetItemWithID(petID);
        var pet =
            known
            ?? new()
            {
                id = petID,
                name = $"bot_name_{petID}",
                evolutionLevel = 1,
            };
        pet.level++;
        UnloclPet(pet);
        if (known is not null)
            ShowLevelUp?.Invoke(pet);
    }
}
