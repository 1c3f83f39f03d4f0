using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>
/// What the player has earned or paid for and not fetched in time is his all the same: it is given before the next day begins,
/// and a letter tells him of it. The letter waits in the save until he reads it.
/// </summary>
public static class LeftPrizes
{
    static readonly Stored<string> letter = Stored.Player("letter.left", "");

    /// <param name="Shown">How much it was when it was given: a new hero would look like cards by now.</param>
    sealed record Line(Kind Kind, double Amount, int Id, int Rank, string Shown)
    {
        public RewardView? View() => new Reward(Kind, Amount, Id, Rank).View is { } view ? view with { Amount = Shown } : null;
    }

    static bool Waits => letter.Value.Length > 0;

    public static void Register()
    {
        HomeEntries.Register(new(HomePlace.Letters, "noto:wrapped-gift", "letters_left", Read) { Here = static () => Waits, Ready = static () => 1 });
        Greetings.Register(GreetingRank.Letter, static () => Waits, Read);
    }

    /// <param name="take">Gives all that is finished, and returns what there is to see.</param>
    public static void Pay(Feature feature, Func<IEnumerable<RewardView>> take) => Pay(feature.ToString(), () => Opens.IsOpen(feature) ? take() : []);
    /// <summary>For what doesn't hang on a feature.</summary>
    public static void Pay(string what, Func<IEnumerable<RewardView>> take) => NewDay.First(what, () =>
    {
        List<Line> lines = [.. take().Select(static gift => gift.Reward is { } reward ? new Line(reward.Kind, reward.Amount, reward.Id, reward.Rank, gift.Amount) : null).OfType<Line>()];
        if (lines.Count > 0) letter.Value = Json.WriteLine((List<Line>)[.. Lines, .. lines]);
    });

    static List<Line> Lines
    {
        get
        {
            if (!Waits) return [];
            try
            {
                return (List<Line>)Json.ReadReceived(typeof(List<Line>), letter.Value, "the letter");
            }
            catch (InvalidDataException e)
            {
                Log.Info($"What was given stays given, but can't be shown: {e.Message}");
                return [];
            }
        }
    }

    static void Read()
    {
        RewardView[] gifts = [.. Lines.Select(static line => line.View()).OfType<RewardView>()];
        letter.Value = "";
        MainController.GetInstance().ShowPopupRewards(gifts, "letters_left");
    }
}
