namespace Tolvane.QV.Data;

/// <summary>The player's hero cards, research perks and treasure keys.</summary>
public sealed class DevuriSaveGameManager
{
    public readonly UserData _userData = new();
    public TreasureSaveData treasureSaveData { get; private set; } = new();

    /// <summary>The player's perks with their levels.</summary>
    public readonly List<ReSearchSkillModel> listReSearchSkillModel = [];

    /// <summary>The player's database.</summary>
    public DataService ds => PlayerManager.GetInstance().ds;
    public static DevuriSaveGameManager instance => Singletons.Get<DevuriSaveGameManager>();

    /// <summary>Loads the cards, perks and keys from the save.</summary>
    public void InitAllData()
    {
        _userData.listHeroCardModel = LoadUserHerCard();
        listReSearchSkillModel.Clear();
        listReSearchSkillModel.AddRange(
            LoadResearchSkill()
                .Select(static row =>
                    GameAssetDataManager.GetInstance().GetReSearchSkillWithID(row.skillID)?.WithRow(row)
                )
                .OfType<ReSearchSkillModel>()
        );
        treasureSaveData = new();
        treasureSaveData.LoadDataFromDB();
    }

    /// <summary>Reads the rows of the hero cards from the database.</summary>
    public List<HeroCardModel> LoadUserHerCard()
    {
        var cards = ds.connection.Table<HeroCardModel>().ToList();
        foreach (var card in cards)
            card.numbCard = Math.Max(0, card.numbCard);
        return cards;
    }

    /// <summary>Reads the rows of the research perks from the database.</summary>
    public List<ReSearchSkillSaveModel> LoadResearchSkill() => ds.connection.Table<ReSearchSkillSaveModel>().ToList();

    /// <summary>Returns the number of cards that the player has for a hero.</summary>
    public int GetHeroCard(int heroID) =>
        _userData.listHeroCardModel.Find(card => card.heroID == heroID)?.numbCard ?? 0;

    /// <summary>Adds cards for a hero, or removes them if the number is negative.</summary>
    public void AddHeroCard(int numbCard, int heroID)
    {
        var row = _userData.listHeroCardModel.Find(card => card.heroID == heroID);
        if (row == null)
            _userData.listHeroCardModel.Add(row = new() { heroID = heroID });
        row.numbCard = (int)Math.Min((long)row.numbCard + numbCard, int.MaxValue);
        PlayerManager.GetInstance().SaveRow(row);
    }

    /// <summary>Adds levels to a perk. If the player doesn't own the perk yet, it starts at the given level.</summary>
    public void AddReSearchSkill(ReSearchSkillModel reSearchSkill, int level)
    {
        var own = FindOwnedPerk(reSearchSkill);
        if (own == null)
            listReSearchSkillModel.Add(own = reSearchSkill.WithRow(new() { skillID = reSearchSkill.skillID }));
        own.SavedRow.level += level;
        PlayerManager.GetInstance().SaveRow(own.SavedRow);
    }

    public void RemoveResearchSkill(ReSearchSkillModel reSearchSkill)
    {
        if (FindOwnedPerk(reSearchSkill) is not { } own)
            return;
        PlayerManager.GetInstance().RemoveRow(own.SavedRow);
        listReSearchSkillModel.Remove(own);
    }

    ReSearchSkillModel? FindOwnedPerk(ReSearchSkillModel perk) =>
        listReSearchSkillModel.Find(own => own.skillID == perk.skillID);
}

/// <summary>The saved rows of the hero cards.</summary>
public sealed class UserData
{
    public List<HeroCardModel> listHeroCardModel = [];
}
