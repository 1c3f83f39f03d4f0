using System.Diagnostics;
using System.Globalization;
using Tolvane.QV;
using Tolvane.QV.Trial;

var home = args is ["--play" or "--begin", var save, ..]
    ? save
    : Directory.CreateTempSubdirectory("ringwall-trial-").FullName;
Device.DataFolder = home;
Log.WritesToConsole = false;
Device.NetworkOverride = false;
Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
Ringwall.Register();
if (args is ["--play", _, var seed])
{
    RandomPlayer.Play(int.Parse(seed, CultureInfo.InvariantCulture));
    return 0;
}
if (args is ["--begin", _, var luck])
{
    RandomPlayer.PlayAsNewPlayer(int.Parse(luck, CultureInfo.InvariantCulture));
    return 0;
}

var seconds = args is ["--seconds", var wanted] ? int.Parse(wanted, CultureInfo.InvariantCulture) : 60;
var report = new Report();
var beginning = Beginning.CreateSave(Path.Combine(home, "beginning"));
var end = Stopwatch.GetTimestamp() + seconds * Stopwatch.Frequency;
bool Lasts() => Stopwatch.GetTimestamp() < end;

// Several games are played and killed in other processes, one of them by a new player. Meanwhile, this process opens
// damaged saves.
var players = Enumerable
    .Range(0, Math.Clamp(Environment.ProcessorCount / 2, 1, 4))
    .Select(number =>
        Task.Run(() =>
        {
            var life = new KilledGame(Path.Combine(home, $"player-{number}"), beginning, number, report);
            while (Lasts())
                life.PlayUntilKilled();
        })
    )
    .ToArray();
var newcomer = Task.Run(() =>
{
    var first = new FirstMinutes(Path.Combine(home, "newcomer"), report);
    while (Lasts())
        first.PlayUntilKilled();
});
var damage = new DamagedSaves(Path.Combine(home, "damaged"), beginning, report);
while (Lasts())
    damage.TestOnce();
Task.WaitAll([.. players, newcomer]);

report.Print();
if (report.LossCount == 0)
    Directory.Delete(home, recursive: true);
else
    Console.WriteLine($"The saves are kept in {home}");
return report.LossCount == 0 ? 0 : 1;
