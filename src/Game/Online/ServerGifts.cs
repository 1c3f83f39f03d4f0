using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Online;

/// <summary>Gives the player the gifts that the server has sent, such as the prize at the end of a season.</summary>
public static class ServerGifts
{
    static readonly Letter letter = new("letter.server", "noto:love-letter", "letters_server");

    /// <summary>A callback that returns the name of the arena league with the given number.</summary>
    public static Func<int, string> GetLeagueName { get; set; } = Numbers.Format;

    /// <summary>The ID of the last gift received. It is stored in the save, like the contents of the gift.</summary>
    static readonly Stored<string> lastGiftId = Stored.ForPlayer("server_letter", "");

    /// <summary>
    /// Registers the check for gifts from the server, which runs whenever the home screen opens and the save is synced.
    /// Received gifts are listed in the inbox until the player has seen them.
    /// </summary>
    public static void Register()
    {
        letter.Register();
        // Players without an account can't receive gifts.
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene && SaveGameTolvaneManager.IsLoggedIn)
                SaveGameTolvaneManager.Instance.Run(CheckAfterSync());
        };
    }

    /// <summary>
    /// Waits for the sync of the save, and requests gifts if it succeeds. If the server's save comes from a newer version
    /// of the game or from another computer, it may replace the local one, and the player would lose the gifts.
    /// </summary>
    static IEnumerator<Wait> CheckAfterSync()
    {
        var cloud = SaveGameTolvaneManager.Instance;
        // Don't confirm a gift that arrives during the sync, because the server's copy of the save may not contain it.
        var syncedGiftId = lastGiftId.Value;
        yield return Wait.Frame;
        yield return Wait.Until(() => !cloud.IsTransferring);
        if (cloud is { SyncError: null, IsSaveChoicePending: false })
            CheckResource(syncedGiftId);
    }

    /// <summary>
    /// Requests gifts from the server and gives them to the player immediately. The next request confirms to the server
    /// that they have arrived.
    /// </summary>
    /// <param name="syncedGiftId">The ID of the last gift that is also in the server's copy of the save.</param>
    public static void CheckResource(string syncedGiftId) =>
        Request
            .CheckResource(syncedGiftId)
            .Send()
            .Then(call =>
            {
                if (ServerReply.Parse(call) is not { Succeeded: true } reply)
                    return;
                var title = reply.GetInt("league") is > 0 and var league
                    ? Texts.Localize("letters_season", reply.GetInt("season") ?? 0, GetLeagueName((int)league))
                    : "letters_server";
                // Two requests may return the same gift.
                if (reply.GetString("letter") is { Length: > 0 } id)
                {
                    if (id == lastGiftId.Value)
                        return;
                    lastGiftId.Value = id;
                }
                letter.AddRewards(
                    Reward.Give(
                        [
                            CreateReward(Kind.BossTicket, "boss"),
                            CreateReward(Kind.Coins, "coin"),
                            CreateReward(Kind.Gem, "gem"),
                            CreateReward(Kind.ResearchPoint, "rp"),
                            CreateReward(Kind.Scrap, "scrap"),
                        ],
                        CurrencySource.ServerSend
                    ),
                    title
                );

                Reward CreateReward(Kind kind, string member) =>
                    new Reward(kind, reply.GetInt(member) ?? 0).ScaledToProgress;
            });
}
