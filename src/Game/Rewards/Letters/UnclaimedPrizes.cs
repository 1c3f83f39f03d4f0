namespace Tolvane.QV.Rewards;

/// <summary>
/// The rewards that players have earned or bought but not claimed in time. They are given before the next day begins,
/// and a letter informs the player.
/// </summary>
public static class UnclaimedPrizes
{
    static readonly Letter letter = new("letter.left", "noto:wrapped-gift", "letters_left");

    public static void Register() => letter.Register();

    /// <summary>Registers a feature whose unclaimed rewards are given before the next day begins.</summary>
    /// <param name="claim">Gives all rewards that can be claimed, and returns the rewards to show.</param>
    public static void GiveBeforeNewDay(Feature feature, Func<IEnumerable<RewardView>> claim) =>
        GiveBeforeNewDay(feature.ToString(), () => Features.IsUnlocked(feature) ? claim() : []);

    /// <summary>
    /// Like <see cref="GiveBeforeNewDay(Feature, Func{IEnumerable{RewardView}})"/>, but for rewards that don't belong
    /// to a feature.
    /// </summary>
    /// <param name="name">The name of the rewards, for error messages.</param>
    public static void GiveBeforeNewDay(string name, Func<IEnumerable<RewardView>> claim) =>
        NewDay.AddClosingStep(name, () => letter.Add(claim()));
}
