namespace Tolvane.QV.Progression;

/// <summary>The number of times that the player can still draw perks.</summary>
public static class ReRollPerkDBAssetData
{
    const int MaxDrawsForRefill = 4;
    const int DrawsPerPack = 5;
    static readonly Stored<int> rolls = Stored.ForPlayer("rerollperk.numb").Within(0, int.MaxValue);

    /// <summary>
    /// Makes the game refill the player's perk draws at the start of each day. Call it once when the game starts.
    /// </summary>
    public static void RegisterDailyRefill() =>
        NewDay.AddStartAction(
            "perk draws",
            static () =>
            {
                // Make the number depend on the boss tickets. A subscription adds tickets, so it adds draws, too.
                if (GetNumbRerollPerk() <= MaxDrawsForRefill)
                    SetReRollPerk(BossTicketDBAssetData.GetBossTicket() + 1);
            }
        );

    public static int GetNumbRerollPerk() => rolls.Value;

    public static void SetReRollPerk(int count) => rolls.Value = count;

    /// <summary>Gives the player the five perk draws of a pack that has already been paid for.</summary>
    public static void AddPurchasedDraws() => rolls.Value += DrawsPerPack;
}
