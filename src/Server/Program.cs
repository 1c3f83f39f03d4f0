using System.Net;
using System.Net.Sockets;
using SQLite;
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
        var keyFile = KeyRing.GetPath(options.DataFolder);
        if (!File.Exists(keyFile))
        {
            KeyRing.Load(options.DataFolder);
            Console.WriteLine(
                $"There were no keys to replace, so {keyFile} was created. If players already have keys, check that this is the data folder of their server"
            );
            return 0;
        }
        if (KeyRing.Renew(options.DataFolder, TimeProvider.System.GetLocalNow().DateTime) is not { } keys)
        {
            Console.Error.WriteLine(
                $"Cannot create new keys before {KeyRing.Load(options.DataFolder).FormerUntil:yyyy-MM-dd}, because until then some players may use the previous ones"
            );
            return 1;
        }
        Console.WriteLine(
            $"New keys were written to {keyFile}. Restart the server to use them. The old ones remain valid until {keys.FormerUntil:yyyy-MM-dd}"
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
    when (e is IOException or UnauthorizedAccessException or InvalidDataException or SQLiteException or SocketException)
{
    var reason = e switch
    {
        SocketException { SocketErrorCode: var code } =>
            $"cannot listen on {new IPEndPoint(options.Address ?? IPAddress.Loopback, options.Port)} ({code})",
        UnauthorizedAccessException
        or SQLiteException { Result: SQLite3.Result.CannotOpen or SQLite3.Result.ReadOnly } =>
            $"{e.Message.TrimEnd('.')}. {options.DataFolder} and all files in it must belong to the user who runs the server",
        SQLiteException { Result: SQLite3.Result.IOError } =>
            $"{e.Message}. The disk with {options.DataFolder} may be full",
        _ => e.Message,
    };
    Console.Error.WriteLine($"Cannot start the server: {reason}");
    return 1;
}
