namespace Tolvane.QV.Progression;

/// <summary>How often perks on offer may still be drawn anew.</summary>
public static class ReRollPerkDBAssetData
{
    static readonly Stored<int> rolls = Stored.Player("rerollperk.numb", GameConstant.reRollStartNumb).Within(0, int.MaxValue);

    public static int GetNumbRerollPerk() => rolls.Value;
    public static void SetReRollPerk(int count) => rolls.Value = count;
}
