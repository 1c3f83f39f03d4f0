using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Online;

/// <summary>Gifts that wait for this player on the server, such as the prize of a season.</summary>
public static class ServerGifts
{
    static readonly Letter letter = new("letter.server", "noto:love-letter", "letters_server");

    /// <summary>The arena knows how its leagues are called.</summary>
    public static Func<int, string> GetLeagueName { get; set; } = Numbers.Format;

    /// <summary>The last one that came. A part of the save, like what was in it.</summary>
    static readonly Stored<string> last = Stored.Player("server_letter", "");

    /// <summary>What has come lies among the letters until the player has seen it; it is his already.</summary>
    public static void Register()
    {
        letter.Register();
        // Only an account can have been given something.
        Scenes.Loaded += static scene =>
        {
            if (scene == GameDataManager.HomeScene && SaveGameTolvaneManager.IsLoggedIn)
                CheckResource();
        };
    }

    /// <summary>Gives them at once. The next question tells the server that they have arrived.</summary>
    public static void CheckResource() =>
        Request
            .CheckResource(last.Value)
            .Send()
            .Then(call =>
            {
                if (ServerReply.Parse(call) is not { Succeeded: true } reply)
                    return;
                var title = reply.GetInt("league") is > 0 and var league
                    ? Texts.Localize("letters_season", reply.GetInt("season") ?? 0, GetLeagueName((int)league))
                    : "letters_server";
                // Two questions can get the same answer.
                if (reply.GetString("letter") is { Length: > 0 } id)
                {
                    if (id == last.Value)
                        return;
                    last.Value = id;
                }
                letter.Add(
                    Reward.Give(
                        [
                            Of(Kind.BossTicket, "boss"),
                            Of(Kind.Coins, "coin"),
                            Of(Kind.Gem, "gem"),
                            Of(Kind.ResearchPoint, "rp"),
                            Of(Kind.Scrap, "scrap"),
                        ],
                        CurrencySource.ServerSend
                    ),
                    title
                );

                Reward Of(Kind kind, string member) => new Reward(kind, reply.GetInt(member) ?? 0).ScaledToProgress;
            });
}
