namespace Tolvane.QV.Data;

/// <summary>The player's stock of in-battle items. A row handed out is the stock itself.</summary>
public sealed class SkillManager
{
    public readonly List<SkillItemDBModel> listSkillItemDBModel = [];

    public SkillManager() => GetListSkillItemDBModel();

    public static SkillManager instance => Singletons.Get<SkillManager>();
    public DataService ds => PlayerManager.GetInstance().ds;

    public void GetListSkillItemDBModel()
    {
        if (listSkillItemDBModel.Count == 0)
            listSkillItemDBModel.AddRange(ds.connection.Table<SkillItemDBModel>());
    }

    /// <summary>The stock of an item, which starts at 0.</summary>
    public SkillItemDBModel GetSkillItemDBModel(int skillID)
    {
        if (listSkillItemDBModel.Find(row => row.id == skillID) is { } stock)
            return stock;
        stock = new()
        {
            id = skillID,
            name = "",
            level = 1,
        };
        listSkillItemDBModel.Add(stock);
        return stock;
    }

    /// <summary>Adds to a stock, or takes from it.</summary>
    public void InCreaseItemSkill(int skillID, int numb)
    {
        var stock = GetSkillItemDBModel(skillID);
        stock.numb = PlayerDataModel.ClampCount((long)stock.numb + numb);
        UpdateSkillItemDBModel(stock);
    }

    public void UpdateSkillItemDBModel(SkillItemDBModel skillItemDBModel) =>
        PlayerManager.GetInstance().SaveRow(skillItemDBModel);
}
