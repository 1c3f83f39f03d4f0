/*
 * Measures how many uploads a second the real server answers, as a share of what an endpoint with
 * a fixed reply manages. Both servers run in this process and take turns under Rate, which draws
 * its request bodies from one Uploads object. The exit code is 0 only if the median share reaches
 * a third and Growth.Check passes too. The temporary folder holds the server's data and is deleted
 * even after a failure.
 */
using System.Diagnostics;
using System.Net;
using Tolvane.QV.Server;
using Tolvane.QV.ServerSpeed;

// Compares cloud uploads with an endpoint that does nothing, on this computer only. The two take turns.
const int Rounds = 3;
const int Seconds = 2;
// Rate passes each connection's index to Uploads as the player, so this must not exceed the 64
// players prepared there.
const int Connections = 64;

var folder = Directory.CreateTempSubdirectory("ringwall-speed-").FullName;
try
{
    await using var server = await WebHost.Start(
        new(folder, Port: 0, RequestsPerSecond: int.MaxValue / 10, MegabytesPerHour: 1 << 20, LivePort: 0)
    );
    await using var bare = await BareHost.Start();
    var uploads = await Uploads.Prepare(server.Address, folder);

    // These two results are dropped, because a first run includes one-time work such as JIT
    // compilation.
    await Rate(bare.Urls.First());
    await Rate(server.Address);
    var shares = new List<double>();
    for (var round = 0; round < Rounds; round++)
    {
        var nothing = await Rate(bare.Urls.First());
        var stored = await Rate(server.Address);
        shares.Add(stored / nothing);
        Console.WriteLine(
            $"bare endpoint {nothing, 8:0} a second, uploads {stored, 8:0} a second: {stored / nothing:0%}"
        );
    }
    // The median keeps one odd round from deciding: of 0.30, 0.42 and 0.38, it takes 0.38.
    var share = shares.Order().ElementAt(Rounds / 2);
    Console.WriteLine(
        share >= 1 / 3.0 ? "fast enough" : "TOO SLOW: uploads must reach a third of the bare endpoint's speed"
    );
    // Growth.Check stands first so that it runs and prints its table even if the share is already
    // too low.
    return await Growth.Check() && share >= 1 / 3.0 ? 0 : 1;

    // Returns the number of uploads per second that a server answers.
    async Task<double> Rate(string address)
    {
        using var client = new HttpClient(new SocketsHttpHandler { MaxConnectionsPerServer = Connections })
        {
            BaseAddress = new(address),
        };
        var watch = Stopwatch.StartNew();
        var answered = 0;
        await Task.WhenAll(
            Enumerable
                .Range(0, Connections)
                .Select(async connection =>
                {
                    while (watch.Elapsed.TotalSeconds < Seconds)
                    {
                        using var reply = await client.PostAsync(
                            "/GameService2/SetConfigServlet?",
                            uploads.GetNextRequest(connection)
                        );
                        if (
                            reply.StatusCode != HttpStatusCode.OK
                            || await reply.Content.ReadAsStringAsync() != Uploads.Accepted
                        )
                            throw new InvalidDataException(
                                $"The server refused an upload: {await reply.Content.ReadAsStringAsync()}"
                            );
                        Interlocked.Increment(ref answered);
                    }
                })
        );
        // Divides by the real elapsed time, because the last requests start before the limit but
        // end after it.
        return answered / watch.Elapsed.TotalSeconds;
    }
}
finally
{
    Directory.Delete(folder, recursive: true);
}
