using Tolvane.QV.Server;

if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 2;
}
try
{
    await using var host = await WebHost.Start(options);
    Console.WriteLine($"Ringwall's server answers at {host.Address}");
    Console.WriteLine($"The games that play here need the keys {host.KeyPlace}");
    await host.Ended;
    return 0;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or SQLite.SQLiteException)
{
    Console.Error.WriteLine($"The server can't start: {e.Message}");
    return 1;
}
