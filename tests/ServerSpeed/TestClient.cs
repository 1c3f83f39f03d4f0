/*
 * Acts as one player against a running server and times its requests. SignIn must come before
 * Measure, because it sets the user id that many of the questions carry and uploads a save. Both
 * send through Send, which signs a question, posts it and checks the reply. Growth uses one client
 * to create the account that Population copies, and a second one on the restarted server to
 * measure.
 */
using System.Diagnostics;
using System.Text.Json;
using Tolvane.QV.Service;

namespace Tolvane.QV.ServerSpeed;

/// <summary>A player that sends every kind of request that the game sends.</summary>
sealed class TestClient(string address, string folder) : IDisposable
{
    const int RequestsPerQuestion = 300;
    const int ParallelRequests = 8;
    const string Reference = "20241503140509";
    /// <summary>
    /// Fixed, so that the two clients that Growth creates for a folder, before and after the
    /// database is filled, present the same device.
    /// </summary>
    const string Device = "one-of-many";
    const string Version = "1.0.0";

    readonly HttpClient client = new() { BaseAddress = new(address) };
    /// <summary>
    /// Read from the data folder that the server was started with, so that both sides sign with the
    /// same keys.
    /// </summary>
    readonly ServerKeys keys = KeyRing.Load(folder).Current;
    /// <summary>
    /// Empty until SignIn stores the id from the login reply. Questions built before that carry an
    /// empty user id.
    /// </summary>
    string user = "";

    /// <summary>Signs in and uploads a save with a team that can fight.</summary>
    /// <returns>The current season of the arena and the current round of the boss event.</returns>
    public async Task<(int Season, int Round)> SignIn()
    {
        user = (await Send(AllQuestions["login"])).GetProperty("userId").GetString()!;
        // Each table goes up in a request of its own, packed as a table with a single row. The
        // requests run one after another, and a refused one ends the sign-in with an exception.
        foreach (
            var (table, row) in new (string, object)[]
            {
                (
                    "PlayerDataModel",
                    new
                    {
                        id = 1,
                        zoneID = 33,
                        stageID = 9,
                        mainHero = 1,
                    }
                ),
                (
                    "MainHeroesDBModel",
                    new
                    {
                        charID = 1,
                        level = 40,
                        evolutionLevel = 3,
                        itemWeapon = 1,
                    }
                ),
                (
                    "ItemsDBModel",
                    new
                    {
                        counterID = 1,
                        id = 5,
                        level = 10,
                        evolutionLevel = 1,
                    }
                ),
            }
        )
            await Send(
                new(
                    "SetConfigServlet",
                    [
                        ("userId", user),
                        ("keyName", table),
                        ("keyData", Uploads.PackTable(row)),
                        ("sessionKey", Reference),
                    ],
                    [user, Reference]
                )
            );
        // The reply is not needed. This is the only question that carries a team, and Population
        // later copies the team and power in the line-up of account 1 to the generated players.
        await Send(AllQuestions["rival"]);
        // Population.Fill writes its generated standings for this season, and its boss damage for
        // this round and the three before it.
        return (
            (await Send(AllQuestions["season"])).GetProperty("season").GetProperty("id").GetInt32(),
            (await Send(AllQuestions["boss event"])).GetProperty("round").GetInt32()
        );
    }

    /// <summary>Returns the average time of each request in milliseconds, by name.</summary>
    public async Task<Dictionary<string, double>> Measure()
    {
        var costs = new Dictionary<string, double>();
        // The names become the keys of the result. Growth looks up the times with few players by
        // the names from the run with many, so both runs must use the same set.
        foreach (var (name, question) in AllQuestions)
        {
            var clock = Stopwatch.StartNew();
            await Task.WhenAll(
                Enumerable
                    .Range(0, ParallelRequests)
                    .Select(async _ =>
                    {
                        for (var i = 0; i < RequestsPerQuestion / ParallelRequests; i++)
                            await Send(question);
                    })
            );
            // This is wall time shared by parallel loops, not the delay that a single request
            // sees: 600 ms on the clock gives 2 ms, although each request may have waited longer
            // than that.
            costs[name] = clock.Elapsed.TotalMilliseconds / RequestsPerQuestion;
        }
        return costs;
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Request is the last part of the path, and Fields are the form fields without the signature.
    /// Signed lists the values that go into the signature, whose order is separate from that of the
    /// fields: "score" sends the user first but signs it third.
    /// </summary>
    sealed record Question(string Request, (string Name, string Value)[] Fields, string[] Signed);

    /// <summary>
    /// Built anew on each access, so that the questions pick up the user id once SignIn has set it.
    /// If this were a field filled at construction, they would keep the empty id.
    /// </summary>
    Dictionary<string, Question> AllQuestions =>
        new()
        {
            ["login"] = new("ChallengeDevice", [("deviceToken", Device)], [Device]),
            ["gifts"] = new("ResourceCheckServlet", [("deviceToken", Device), ("sckey", keys.SharedKey)], []),
            ["copy"] = new(
                "GetConfigServlet",
                [("userId", user), ("keyName", "PlayerDataModel"), ("sessionKey", Reference)],
                ["PlayerDataModel", Reference]
            ),
            ["board"] = new(
                "GetTopUserServlet",
                [("userId", "-1"), ("type", "2"), ("sessionKey", Reference)],
                ["2", Reference]
            ),
            ["own place"] = new(
                "GetTopUserServlet",
                [("userId", user), ("type", "1"), ("sessionKey", Reference)],
                ["1", Reference]
            ),
            ["score"] = new(
                "UpUserPointServlet",
                [("userId", user), ("type", "2"), ("point", "5"), ("sessionKey", Reference)],
                ["2", "5", user, Reference]
            ),
            ["boss event"] = new("BossEventServlet", [("userId", user)], []),
            ["season"] = new(
                "PvpGetSeasonServlet",
                [("userId", user), ("version", Version), ("date", Reference)],
                [user, Version, Reference]
            ),
            ["rival"] = new(
                "PvpOpponentMatching",
                [
                    ("userId", user),
                    ("version", Version),
                    ("date", Reference),
                    ("team", "1_1"),
                    ("team_dps", "5000"),
                    ("team_hp", "5000"),
                ],
                [user, Version, Reference]
            ),
        };

    /// <summary>
    /// Adds the signature as the field "mac" after the question's own fields, then posts the form
    /// and parses the reply. Questions without signed values also get a "mac", made from an empty
    /// list.
    /// </summary>
    async Task<JsonElement> Send(Question question)
    {
        using var form = new FormUrlEncodedContent([
            .. question.Fields.Select(static field => KeyValuePair.Create(field.Name, field.Value)),
            new("mac", keys.Sign(question.Signed)),
        ]);
        using var reply = await client.PostAsync($"{GameService.PathPrefix}{question.Request}?", form);
        var read = JsonDocument.Parse(await reply.Content.ReadAsStringAsync()).RootElement;
        // The boss event's reply is returned without a look at its status. Other replies need a
        // status of 0, and one without a status fails in GetProperty.
        return question.Request == "BossEventServlet" || read.GetProperty("status").GetInt32() == 0
            ? read
            : throw new InvalidDataException($"The server refused {question.Request}: {read}");
    }
}
