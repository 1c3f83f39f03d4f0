using Tolvane.QV;
using Tolvane.QV.Campaign;

int Option(string name, int usual) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length && int.TryParse(args[at + 1], out var value) ? value : usual;

Device.DataFolder = Directory.CreateTempSubdirectory("ringwall-campaign-").FullName;
Device.FixedTime = new(2024, 3, 15, 14, 0, 0, DateTimeKind.Local);
Device.NetworkOn = false;
Log.Enabled = false;
Chance.Seed(Option("--seed", 1));
Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
Ringwall.Register();
try
{
    var from = Option("--from", 1);
    Purse.Modest = args.Contains("--modest");
    Beginning.Make(from, Option("--hero", 1));
    return new Journey().Play(from, Option("--until", 30)) ? 0 : 1;
}
finally
{
    foreach (var error in Log.Errors.Distinct()) Console.WriteLine($"error: {error}");
    Stage.Reset();
    Directory.Delete(Device.DataFolder, recursive: true);
}
