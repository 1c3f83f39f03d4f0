/*
 * Builds all upload bodies before the measurement, so that the timed loop only has to wrap
 * finished bytes. Prepare signs in 64 new players and encodes eight versions of a table for each,
 * and GetNextRequest then cycles through a player's versions. PackTable also serves TestClient,
 * which uploads its save in the same format.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using Tolvane.QV.Service;

namespace Tolvane.QV.ServerSpeed;

/// <summary>
/// Prepared upload requests of several players. Consecutive requests of a player differ, so the server must store each.
/// </summary>
sealed class Uploads(List<byte[][]> requests)
{
    /// <summary>
    /// Rate compares replies with this text character by character, and BareHost answers with it,
    /// so both servers return the same body.
    /// </summary>
    public const string Accepted = """{"status":0}""";
    const int Players = 64;
    const int Versions = 8;
    const int Rows = 20;
    const string Reference = "20241503140509";

    /// <summary>
    /// Counts the requests handed out for each player. The increment is not atomic, so a player
    /// must have only one caller at a time, as in Rate, where each connection has its own index.
    /// </summary>
    readonly int[] next = new int[Players];

    /// <summary>Returns the next request of a player.</summary>
    /// <param name="player">The index of the player, from 0 to 63.</param>
    public HttpContent GetNextRequest(int player)
    {
        // The remainder wraps around: the tenth call for a player reads 9 and gets version 1.
        var content = new ByteArrayContent(requests[player][next[player]++ % Versions]);
        // Raw bytes carry no content type, unlike the form content that they were read from.
        content.Headers.ContentType = new("application/x-www-form-urlencoded");
        return content;
    }

    /// <summary>Creates an account for each player and prepares their requests.</summary>
    public static async Task<Uploads> Prepare(string address, string folder)
    {
        using var client = new HttpClient { BaseAddress = new(address) };
        var keys = KeyRing.Load(folder).Current;
        var requests = new List<byte[][]>();
        for (var player = 0; player < Players; player++)
        {
            // A random token gives each player a device of its own.
            var device = Guid.NewGuid().ToString("N");
            using var login = await client.PostAsync(
                "/GameService2/ChallengeDevice?",
                new FormUrlEncodedContent([new("deviceToken", device), new("mac", keys.Sign(device))])
            );
            var user = JsonDocument
                .Parse(await login.Content.ReadAsStringAsync())
                .RootElement.GetProperty("userId")
                .GetString()!;
            // Task.WhenAll keeps the order of its tasks, so the index in the array is the version.
            requests.Add([
                .. await Task.WhenAll(
                    Enumerable
                        .Range(0, Versions)
                        .Select(version =>
                            new FormUrlEncodedContent([
                                new("userId", user),
                                new("keyName", "ItemsDBModel"),
                                new("keyData", PackTable(player * Versions + version)),
                                new("sessionKey", Reference),
                                new("mac", keys.Sign(user, Reference)),
                            ]).ReadAsByteArrayAsync()
                        )
                ),
            ]);
        }
        return new(requests);
    }

    /// <summary>
    /// Seeds run from 0 to 511 without repeats. Player 3 in version 2 has seed 26, so its first row
    /// gets id 33 and level 26.
    /// </summary>
    static string PackTable(int seed) =>
        PackTable([
            .. Enumerable
                .Range(1, Rows)
                .Select(row => new
                {
                    counterID = row,
                    id = row * 7 + seed,
                    level = seed % 80,
                    numb = 1,
                }),
        ]);

    /// <summary>Returns rows in the packed format in which the game uploads a table.</summary>
    public static string PackTable(params object[] rows) =>
        Pack(string.Concat(rows.Select(static row => Pack(JsonSerializer.Serialize(row)) + "#")));

    /// <summary>
    /// Compresses text with zlib and encodes it as Base64. PackTable applies it twice: to each row,
    /// then to the joined rows. Base64 has no "#", so that sign can end a row.
    /// </summary>
    static string Pack(string text)
    {
        using var packed = new MemoryStream();
        // The stream must be closed before the bytes are read, because closing writes the last
        // compressed data.
        using (var zip = new ZLibStream(packed, CompressionLevel.SmallestSize))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }
}
