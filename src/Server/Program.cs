using Tolvane.QV.Server;
using Tolvane.QV.Service;

if (args.Contains("--help"))
{
    Console.WriteLine(ServerOptions.Help);
    return 0;
}
if (ServerOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(ServerOptions.Help);
    return 2;
}
try
{
    if (options.NewKeys)
    {
        if (KeyRing.Renew(options.DataFolder, TimeProvider.System.GetLocalNow().DateTime) is not { } keys)
        {
            Console.Error.WriteLine(
                $"Cannot create new keys before {KeyRing.Load(options.DataFolder).FormerUntil:yyyy-MM-dd}, because until then some players may use the previous ones"
            );
            return 1;
        }
        Console.WriteLine(
            $"New keys were written to {KeyRing.GetPath(options.DataFolder)}. Restart the server to use them. The old ones remain valid until {keys.FormerUntil:yyyy-MM-dd}"
        );
        return 0;
    }
    await using var host = await WebHost.Start(options);
    Console.WriteLine($"The Ringwall server is running at {host.Address}");
    Console.WriteLine($"To connect, games need the keys {host.KeyLocation}");
    await host.Ended;
    return 0;
}
catch (Exception e)
    when (e is IOException or UnauthorizedAccessException or InvalidDataException or SQLite.SQLiteException)
{
    Console.Error.WriteLine($"Cannot start the server: {e.Message}");
    return 1;
}
