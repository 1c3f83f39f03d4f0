namespace Tolvane.QV.Rewards;

/// <summary>
/// What the player has earned in a day and not fetched by its end is his all the same: it is given before the next day
/// begins, and a letter tells him of it.
/// </summary>
public sealed class LeftPrizes
{
    readonly List<RewardView> letter = [];

    static List<RewardView> Letter => Singletons.Get<LeftPrizes>().letter;

    public static void Register()
    {
        HomeEntries.Register(new(HomePlace.Letters, "noto:wrapped-gift", "letters_yesterday", Read) { Here = static () => Letter.Count > 0, Ready = static () => 1 });
        Greetings.Register(GreetingRank.Letter, static () => Letter.Count > 0, Read);
    }

    /// <param name="take">Gives all that is finished, and returns what there is to see.</param>
    public static void Pay(Feature feature, Func<IEnumerable<RewardView>> take) => NewDay.First(feature.ToString(), () => { if (Opens.IsOpen(feature)) Letter.AddRange(take()); });

    static void Read()
    {
        RewardView[] gifts = [.. Letter];
        Letter.Clear();
        MainController.GetInstance().ShowPopupRewards(gifts, "letters_yesterday");
    }
}
