using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Online;

/// <summary>Gifts that wait for this player on the server, such as the prize of a season.</summary>
public static class ServerGifts
{
    static readonly List<RewardView> letter = [];

    /// <summary>What has come lies among the letters until the player has seen it; it is his already.</summary>
    public static void Register()
    {
        letter.Clear();
        HomeEntries.Register(new(HomePlace.Letters, "noto:love-letter", "letters_server", Read) { Here = static () => letter.Count > 0, Ready = static () => 1 });
        Greetings.Register(GreetingRank.Letter, static () => letter.Count > 0, Read);
        // Only an account can have been given something.
        Scenes.Loaded += static scene => { if (scene == GameDataManager.HomeScene && SaveGameTolvaneManager.LoggedIn) CheckResource(letter.AddRange); };
    }

    public static void Forget() => letter.Clear();

    static void Read()
    {
        RewardView[] gifts = [.. letter];
        letter.Clear();
        MainController.GetInstance().ShowPopupRewards(gifts, "letters_server");
    }

    /// <summary>Gives them at once, since the server has forgotten them by then.</summary>
    /// <param name="given">What there is to show; not called when nothing came.</param>
    public static void CheckResource(Action<IReadOnlyList<RewardView>> given) => Request.CheckResource().Send().Then(call =>
    {
        if (ServerReply.Read(call) is not { Succeeded: true } reply) return;
        var gifts = Reward.Give(
        [
            Of(Kind.BossTicket, "boss"), Of(Kind.Coins, "coin"), Of(Kind.Gem, "gem"), Of(Kind.ResearchPoint, "rp"), Of(Kind.Scrap, "scrap"),
        ], CurrencySource.ServerSend);
        if (gifts.Count > 0) given(gifts);

        Reward Of(Kind kind, string member) => new(kind, reply.Number(member) ?? 0);
    });
}
