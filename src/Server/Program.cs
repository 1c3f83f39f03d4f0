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
        if (KeyRing.Renew(options.Folder, TimeProvider.System.GetLocalNow().DateTime) is not { } keys)
        {
            Console.Error.WriteLine(
                $"The keys stay as they are: those before them are good until {KeyRing.Load(options.Folder).FormerUntil:yyyy-MM-dd}, and who plays with them would be locked out"
            );
            return 1;
        }
        Console.WriteLine(
            $"New keys are in {KeyRing.GetPath(options.Folder)}. Start the server again to use them; the old ones are good until {keys.FormerUntil:yyyy-MM-dd}"
        );
        return 0;
    }
    await using var host = await WebHost.Start(options);
    Console.WriteLine($"Ringwall's server answers at {host.Address}");
    Console.WriteLine($"The games that play here need the keys {host.KeyLocation}");
    await host.Ended;
    return 0;
}
catch (Exception e)
    when (e is IOException or UnauthorizedAccessException or InvalidDataException or SQLite.SQLiteException)
{
    Console.Error.WriteLine($"The server can't start: {e.Message}");
    return 1;
}
