using Tolvane.QV;
using Tolvane.QV.Campaign;

string Word(string name, string usual) =>
    Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : usual;
int Option(string name, int usual) => int.TryParse(Word(name, ""), out var value) ? value : usual;

if (!args.Contains("--tell") && Option("--seeds", 0) is > 0 and var seeds)
{
    Survey.Run(args, Word("--hands", "poor,usual,good").Split(','), seeds);
    return 0;
}
var save = Word("--save", "");
Device.DataFolder =
    save == "" ? Directory.CreateTempSubdirectory("ringwall-campaign-").FullName : Path.Combine(save, "Ringwall");
if (save == "")
    Device.FixedTime = new(2024, 3, 15, 14, 0, 0, DateTimeKind.Local);
Device.NetworkOverride = false;
Log.WritesToConsole = false;
var seed = Option("--seed", 1);

// The same seed for all runs, so that --seed changes the battles but not the save with which they begin.
GameRandom.Seed(1);
Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
Ringwall.Register();
try
{
    if (Word("--mode", "") == "pvp")
    {
        if (Option("--from", 0) is > 1 and var stage)
        {
            Beginning.CreateSave(stage, Option("--hero", 1));
            GameRandom.Seed(seed);
            Rivals.Measure(stage);
            return 0;
        }
        new Arena(seed, Option("--level", 40)).Measure();
        return 0;
    }
    var from = Option("--from", 1);
    BalanceWatcher.UsesStageRewardsOnly = args.Contains("--modest");
    BalanceWatcher.SpendsNothing = args.Contains("--saving");
    BalanceWatcher.UsesAutoEquip = args.Contains("--auto-equip");
    BalanceWatcher.FollowsMarks = args.Contains("--marks");
    BalanceWatcher.HasTypicalProgress = args.Contains("--plain") || args.Contains("--guns");
    if (Word("--guns", "") is { Length: > 0 } guns)
        TypicalProgress.WeaponIds = [.. guns.Split(',').Select(int.Parse)];
    DailyRewards.StagesPerDay = Option("--pace", DailyRewards.StagesPerDay);
    BalanceWatcher.IgnoredOptions = [.. Word("--without", "").Split(',')];
    Beginning.CreateSave(from, Option("--hero", 1));
    GameRandom.Seed(seed);
    EndlessMode.EndlessAutoSkillSetting.Value = MainHeroAuto.AutoSkillSetting.Value = args.Contains("--auto");
    if (save != "")
    {
        Beginning.WriteSave();
        return 0;
    }
    var hand = Enum.Parse<PlayerSkill>(Word("--hand", "good"), ignoreCase: true);
    if (Word("--mode", "") == "guns")
    {
        StrengthReport.MeasureGuns(from);
        return 0;
    }
    if (Word("--mode", "") == "heroes")
    {
        StrengthReport.MeasureHeroes(from);
        return 0;
    }
    if (Word("--mode", "") == "endless")
    {
        BalanceWatcher.Spend();
        return new EndlessWeek(hand, Option("--minutes", 15)) { ShortcutKilometres = Option("--jump", 0) }.Play(
            Option("--days", 7)
        );
    }
    if (Word("--mode", "") == "hunter")
    {
        BalanceWatcher.Spend();
        return new HunterWeek(hand).Play(Option("--days", 7));
    }
    if (Word("--mode", "") == "event")
    {
        BalanceWatcher.Spend();
        return new EventWeek(hand).Play(Option("--days", 7));
    }
    var tells = args.Contains("--tell");
    var journey = new Journey(hand)
    {
        FightsOnce = args.Contains("--once"),
        Seed = seed,
        PrintsStages = !tells,
    };
    var until = Option("--until", 30);
    if (Option("--tough", 100) is not 100 and var percent)
        Toughen(from, until, percent / 100f);
    var passed = journey.Play(from, until);
    if (tells)
        Survey.PrintZones(journey.Diary);
    return passed ? 0 : 1;
}
finally
{
    foreach (var error in Log.Errors.Distinct())
        Console.WriteLine($"error: {error}");
    Engine.Reset();
    if (save == "")
        Directory.Delete(Device.DataFolder, recursive: true);
}

static void Toughen(int from, int until, float factor)
{
    foreach (var place in Enumerable.Range(from, until - from + 1).Select(StageId.FromNumber))
        MapManager.GetInstance().GetLevel(Game.listLevelSave.GetLevel(place.Zone, place.Stage))!.levelBloodFactor *=
            factor;
}
