namespace Tolvane.QV.Progression;

/// <summary>How often perks on offer may still be drawn anew.</summary>
public static class ReRollPerkDBAssetData
{
    const string key = "rerollperk.numb";

    public static int GetNumbRerollPerk() => (int)GamePropertyDB.Number(key, GameConstant.reRollStartNumb);
    public static void SetReRollPerk(int count) => GamePropertyDB.Set(key, count);
}
