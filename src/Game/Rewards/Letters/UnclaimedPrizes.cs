namespace Tolvane.QV.Rewards;

/// <summary>
/// What the player has earned or paid for and not fetched in time is his all the same: it is given before the next day begins,
/// and a letter tells him of it.
/// </summary>
public static class UnclaimedPrizes
{
    static readonly Letter letter = new("letter.left", "noto:wrapped-gift", "letters_left");

    public static void Register() => letter.Register();

    /// <param name="take">Gives all that is finished, and returns what there is to see.</param>
    public static void GiveBeforeNewDay(Feature feature, Func<IEnumerable<RewardView>> take) =>
        GiveBeforeNewDay(feature.ToString(), () => Features.IsUnlocked(feature) ? take() : []);

    /// <summary>For what doesn't hang on a feature.</summary>
    public static void GiveBeforeNewDay(string what, Func<IEnumerable<RewardView>> take) =>
        NewDay.AddClosingStep(what, () => letter.Add(take()));
}
