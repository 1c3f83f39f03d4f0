namespace Tolvane.QV.Rewards;

/// <summary>
/// The rewards that players have earned or bought but not claimed in time. They are given before the next day begins,
/// and a letter informs the player.
/// </summary>
public static class UnclaimedRewards
{
    static readonly Letter letter = new("letter.left", "noto:wrapped-gift", "letters_left");

    public static void Register() => letter.Register();

    /// <summary>
    /// Registers a function that gives all unclaimed rewards of a feature and returns the rewards to show. It is called
    /// before each new day begins, if the feature is unlocked.
    /// </summary>
    public static void RegisterClaim(Feature feature, Func<IEnumerable<RewardView>> claimAll) =>
        RegisterClaim(feature.ToString(), () => Features.IsUnlocked(feature) ? claimAll() : []);

    /// <summary>
    /// Registers a function that gives unclaimed rewards and returns the rewards to show. It is called before each new
    /// day begins, and <paramref name="name"/> identifies it in error messages.
    /// </summary>
    public static void RegisterClaim(string name, Func<IEnumerable<RewardView>> claimAll) =>
        NewDay.AddEndAction(name, () => letter.AddRewards(claimAll()));
}
