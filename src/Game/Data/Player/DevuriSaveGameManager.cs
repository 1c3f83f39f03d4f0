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
        _userData.listReSearchSkillSave = LoadResearchSkill();
        listReSearchSkillModel.Clear();
        foreach (var row in _userData.listReSearchSkillSave)
            if (GameAssetDataManager.GetInstance().GetReSearchSkillWithID(row.skillID) is { } design) Show(design, row.level);
        treasureSaveData = new();
        treasureSaveData.LoadDataFromDB();
    }

    public List<HeroCardModel> LoadUserHerCard()
    {
        var cards = ds.connection.Table<HeroCardModel>().ToList();
        foreach (var card in cards) card.numbCard = Math.Max(0, card.numbCard);
        return cards;
    }

    public List<ReSearchSkillSaveModel> LoadResearchSkill() => ds.connection.Table<ReSearchSkillSaveModel>().ToList();

    public int GetHeroCard(int heroID) => _userData.listHeroCardModel.Find(card => card.heroID == heroID)?.numbCard ?? 0;

    /// <summary>A negative number spends cards.</summary>
    public void AddHeroCard(int numbCard, int heroID)
    {
        var row = _userData.listHeroCardModel.Find(card => card.heroID == heroID);
        if (row == null) _userData.listHeroCardModel.Add(row = new() { heroID = heroID });
        row.numbCard = (int)Math.Min((long)row.numbCard + numbCard, int.MaxValue);
        PlayerManager.GetInstance().SaveRow(row);
    }

    /// <summary>Adds levels to a perk; one not owned yet starts at this level.</summary>
    public void AddReSearchSkill(ReSearchSkillModel reSearchSkill, int level)
    {
        var row = FindRow(reSearchSkill);
        if (row == null) _userData.listReSearchSkillSave.Add(row = new() { skillID = reSearchSkill.skillID });
        row.level += level;
        PlayerManager.GetInstance().SaveRow(row);
        Show(reSearchSkill, row.level);
    }

    public void RemoveResearchSkill(ReSearchSkillModel reSearchSkill)
    {
        if (FindRow(reSearchSkill) is not { } row) return;
        PlayerManager.GetInstance().RemoveRow(row);
        _userData.listReSearchSkillSave.Remove(row);
        listReSearchSkillModel.RemoveAll(perk => perk.skillID == row.skillID);
    }

    /// <summary>The box is given by its record or by its id.</summary>
    public void AddTreasureKey(int numb, TreaSureModel? treasureModel, int treasureID)
    {
        var id = treasureModel?.id ?? treasureID;
        if (id > 0) treasureSaveData.SetTreasureKey(id, PlayerDataModel.Held((long)treasureSaveData.GetTreasureKey(id) + numb));
    }

    ReSearchSkillSaveModel? FindRow(ReSearchSkillModel perk) => _userData.listReSearchSkillSave.Find(row => row.skillID == perk.skillID);

    void Show(ReSearchSkillModel design, int level)
    {
        var perk = listReSearchSkillModel.Find(perk => perk.skillID == design.skillID);
        if (perk == null) listReSearchSkillModel.Add(perk = design.Copy());
        perk.curLevel = perk.Capped(level);
    }
}

/// <summary>The stored rows of cards and perks.</summary>
public sealed class UserData
{
    public List<HeroCardModel> listHeroCardModel = [];
    public List<ReSearchSkillSaveModel> listReSearchSkillSave = [];
}
