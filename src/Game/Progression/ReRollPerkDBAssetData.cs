namespace Tolvane.QV.Progression;

/// <summary>How often perks on offer may still be drawn anew.</summary>
public static class ReRollPerkDBAssetData
{
    const string Key = "rerollperk.numb";

    public static int GetNumbRerollPerk() => (int)GamePropertyDB.Number(Key, GameConstant.reRollStartNumb);
    public static void SetReRollPerk(int count) => GamePropertyDB.Set(Key, count);
}
