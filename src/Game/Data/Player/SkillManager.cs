namespace Tolvane.QV.Data;

/// <summary>The player's stock of items for use in battle.</summary>
public sealed class SkillManager
{
    public readonly List<SkillItemDBModel> listSkillItemDBModel = [];

    public SkillManager() => GetListSkillItemDBModel();

    public static SkillManager instance => Singletons.Get<SkillManager>();

    /// <summary>The player's database.</summary>
    public DataService ds => PlayerManager.GetInstance().ds;

    /// <summary>Loads the stock from the save, unless it is already loaded.</summary>
    public void GetListSkillItemDBModel()
    {
        if (listSkillItemDBModel.Count == 0)
            listSkillItemDBModel.AddRange(ds.connection.Table<SkillItemDBModel>());
    }

    /// <summary>Returns the stock of an item. Creates an empty one if the player has never had the item.</summary>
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

    /// <summary>Adds units to the stock of an item, or removes them if the number is negative.</summary>
    public void InCreaseItemSkill(int skillID, int numb)
    {
        var stock = GetSkillItemDBModel(skillID);
        stock.numb = PlayerDataModel.ClampCount((long)stock.numb + numb);
        UpdateSkillItemDBModel(stock);
    }

    public void UpdateSkillItemDBModel(SkillItemDBModel skillItemDBModel) =>
        PlayerManager.GetInstance().SaveRow(skillItemDBModel);
}
