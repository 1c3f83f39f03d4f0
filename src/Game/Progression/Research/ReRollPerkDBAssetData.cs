namespace Tolvane.QV.Progression;

/// <summary>How often perks on offer may still be drawn anew.</summary>
public static class ReRollPerkDBAssetData
{
    const int FewDraws = 4;
    const int Bought = 5;
    static readonly Stored<int> rolls = Stored.Player("rerollperk.numb").Within(0, int.MaxValue);

    public static void Register() =>
        NewDay.AddStep(
            "perk draws",
            static () =>
            {
                // As many as boss tickets, so that a subscription, which brings more of those, brings more draws too.
                if (GetNumbRerollPerk() <= FewDraws)
                    SetReRollPerk(BossTicketDBAssetData.GetBossTicket() + 1);
            }
        );

    public static int GetNumbRerollPerk() => rolls.Value;

    public static void SetReRollPerk(int count) => rolls.Value = count;

    /// <summary>What the pack of draws brings.</summary>
    public static void AddBought() => rolls.Value += Bought;
}
