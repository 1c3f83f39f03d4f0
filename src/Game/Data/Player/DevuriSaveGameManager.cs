namespace Tolvane.QV.Data;

/// <summary>Hero cards, perks and treasure keys of the player.</summary>
public sealed class DevuriSaveGameManager
{
    public readonly UserData _userData = new();
    public TreasureSaveData treasureSaveData { get; private set; } = new();

    /// <summary>The owned perks at their levels.</summary>
    public readonly List<ReSearchSkillModel> listReSearchSkillModel = [];

    public DataService ds => PlayerManager.GetInstance().ds;
    public static DevuriSaveGameManager instance => Singletons.Get<DevuriSaveGameManager>();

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

    public List<HeroCardModel> LoadUserHerCard()
    {
        var cards = ds.connection.Table<HeroCardModel>().ToList();
        foreach (var card in cards)
            card.numbCard = Math.Max(0, card.numbCard);
        return cards;
    }

    public List<ReSearchSkillSaveModel> LoadResearchSkill() => ds.connection.Table<ReSearchSkillSaveModel>().ToList();

    public int GetHeroCard(int heroID) =>
        _userData.listHeroCardModel.Find(card => card.heroID == heroID)?.numbCard ?? 0;

    /// <summary>A negative number spends cards.</summary>
    public void AddHeroCard(int numbCard, int heroID)
    {
        var row = _userData.listHeroCardModel.Find(card => card.heroID == heroID);
        if (row == null)
            _userData.listHeroCardModel.Add(row = new() { heroID = heroID });
        row.numbCard = (int)Math.Min((long)row.numbCard + numbCard, int.MaxValue);
        PlayerManager.GetInstance().SaveRow(row);
    }

    /// <summary>Adds levels to a perk; one not owned yet starts at this level.</summary>
    public void AddReSearchSkill(ReSearchSkillModel reSearchSkill, int level)
    {
        var own = FindOwned(reSearchSkill);
        if (own == null)
            listReSearchSkillModel.Add(own = reSearchSkill.WithRow(new() { skillID = reSearchSkill.skillID }));
        own.SavedRow.level += level;
        PlayerManager.GetInstance().SaveRow(own.SavedRow);
    }

    public void RemoveResearchSkill(ReSearchSkillModel reSearchSkill)
    {
        if (FindOwned(reSearchSkill) is not { } own)
            return;
        PlayerManager.GetInstance().RemoveRow(own.SavedRow);
        listReSearchSkillModel.Remove(own);
    }

    /// <summary>The box is given by its record or by its id.</summary>
    public void AddTreasureKey(int numb, TreaSureModel? treasureModel, int treasureID)
    {
        var id = treasureModel?.id ?? treasureID;
        if (id > 0)
            treasureSaveData.SetTreasureKey(
                id,
                PlayerDataModel.ClampCount((long)treasureSaveData.GetTreasureKey(id) + numb)
            );
    }

    ReSearchSkillModel? FindOwned(ReSearchSkillModel perk) =>
        listReSearchSkillModel.Find(own => own.skillID == perk.skillID);
}

/// <summary>The stored rows of cards.</summary>
public sealed class UserData
{
    public List<HeroCardModel> listHeroCardModel = [];
}
