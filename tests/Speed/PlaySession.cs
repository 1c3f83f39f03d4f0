using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Tolvane.QV.Battle;
using Tolvane.QV.Data;
using Tolvane.QV.DevTools;
using Tolvane.QV.Frame;
using Tolvane.QV.Home;
using Tolvane.QV.Online;
using Tolvane.QV.Progression;
using Tolvane.QV.Rewards;
using static Tolvane.QV.Data.Current;
using Color = Tolvane.QV.Platform.Color;
using Window = Microsoft.Xna.Framework.Game;

namespace Tolvane.QV.Speed;

/// <summary>
/// A test that plays the real game in a window for some minutes: start, home screen, battle, all other screens and many
/// scene changes. Prints late frames, draw calls and memory use. The times are CPU times of the drawing thread, so that
/// other programs hardly affect them.
/// </summary>
sealed class PlaySession : IDisposable
{
    const double Frame = 1 / 60.0;

    /// <summary>The duration in milliseconds from which a frame counts as late.</summary>
    const double LateMilliseconds = 33;
    const int SceneChanges = 10;
    const int HeroLevels = 120;

    /// <summary>
    /// The maximum average number of draw calls per frame in battle. When the pictures were spread over two textures,
    /// there were 400, and each frame took ten times as long.
    /// </summary>
    const int MaxDrawCalls = 30;

    static readonly int[] heroes = [1, 2, 6, 13];

    readonly Window window = new();
    readonly GraphicsDevice device;
    readonly ScreenPainter painter;
    readonly string folder = Directory.CreateTempSubdirectory("ringwall-evening-").FullName;

    /// <summary>
    /// The duration of each frame since the last report in milliseconds, and its number of draw calls. <c>Present</c>
    /// is the time spent in the graphics driver.
    /// </summary>
    readonly List<(double Step, double Paint, double Present, int Calls)> frames = [];

    public PlaySession()
    {
        _ = new Microsoft.Xna.Framework.GraphicsDeviceManager(window)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = 540,
            PreferredBackBufferHeight = 960,
            PreferredDepthStencilFormat = DepthFormat.None,
            SynchronizeWithVerticalRetrace = false,
        };
        window.RunOneFrame();
        device = window.GraphicsDevice;
        Screen.SizeInPixels = new(540, 960);
        Device.DataFolder = folder;
        painter = new(device);
        Texts.Load(Path.Combine(Device.ContentFolder, "texts"));
        Ringwall.Register();
        Log.WritesToConsole = false;
        BackgroundWork.IsEnabled = true;
    }

    /// <summary>
    /// Plays the game and prints a report for each part. Returns whether the battle needed few enough draw calls.
    /// </summary>
    /// <param name="minutes">The duration of the battle.</param>
    /// <param name="onlyBattle">Whether to stop after the battle.</param>
    public bool Play(double minutes, bool onlyBattle)
    {
        var samples = Gallery.Load();
        // Building this sample creates the save of an advanced player.
        samples.First(static s => s.Name == "battle/late").Build();
        for (var place = 0; place < 4; place++)
            Squad.SetHero(place, heroes[place]);
        Player.IncreaseMoney(1e9, CurrencySource.Other);
        foreach (var hero in Owned.listMainCharacter.listCharacters)
            for (var level = 0; level < HeroLevels; level++)
                HeroUpgrade.LevelUpWithCoins(hero);
        Engine.Reset();

        Scenes.LoadNow(SplashController.Scene);
        Run(4);
        Report("start");
        GoTo(GameDataManager.HomeScene);
        SignIn.WithName("Evening");
        Run(2);
        Report("first sign-in");
        PopupManager.Top?.Close();
        BattleMode.Current = new CampaignMode(new StageId(4, 5));
        GoTo("GamePlayScene");
        Fight(minutes * 60);
        var drawnWell = frames.Average(static f => f.Calls) <= MaxDrawCalls;
        Report("battle");
        if (onlyBattle)
            return drawnWell;
        GoTo(GameDataManager.HomeScene);
        for (var i = 0; i < SceneChanges; i++)
        {
            GoTo("GamePlayScene");
            GoTo(GameDataManager.HomeScene);
        }
        foreach (var sample in samples)
        {
            Engine.Reset();
            var node = sample.Build();
            if (node.Parent is null)
                Scenes.Current.Add(
                    node is CoordinateSpace || node.Find<Camera>() is not null ? node
                    : node is Widget ? new Canvas { Children = [node] }
                    : new Camera { Children = [node] }
                );
            Run(1);
        }
        Report("all screens");
        return drawnWell;
    }

    void GoTo(string scene)
    {
        MainController.GetInstance().goToScecen(scene);
        Run(1.2);
        Report($"to {scene}, behind the gate");
        Run(4);
        Report($"to {scene}, seen");
    }

    void Fight(double seconds)
    {
        for (var end = Time.RealSeconds + seconds; Time.RealSeconds < end; Step())
        {
            if (CastleIngameController.GetInstance() is { } castle)
                castle.curBlood = castle.maxCastleBlood = 1e15;
            if (GamePlayController.instance is { gameStatus: GameStatus.Win or GameStatus.GameOver } battle)
            {
                battle.ReplayGame();
                Run(4);
            }
        }
    }

    void Run(double seconds)
    {
        for (var end = Time.RealSeconds + seconds; Time.RealSeconds < end; )
            Step();
    }

    void Step()
    {
        var began = Stopwatch.GetTimestamp();
        var start = ThreadClock.Now;
        Engine.Step((float)Frame);
        var stepped = ThreadClock.Now - start;
        painter.Begin(Color.Black);
        Engine.Draw(painter);
        painter.End();
        var painted = ThreadClock.Now - start;
        device.Present();
        var all = ThreadClock.Now - start;
        frames.Add((stepped, painted - stepped, all - painted, painter.DrawCalls));
        var rest = TimeSpan.FromSeconds(Frame) - Stopwatch.GetElapsedTime(began);
        if (rest > TimeSpan.Zero)
            Thread.Sleep(rest);
    }

    void Report(string what)
    {
        using var me = Process.GetCurrentProcess();
        var worst = frames.MaxBy(static f => f.Step + f.Paint);
        Console.WriteLine(
            $"{what, -36} {frames.Count, 6} frames, {frames.Count(static f => f.Step + f.Paint > LateMilliseconds), 3} late, worst {worst.Step, 6:0.0} + {worst.Paint, 5:0.0} ms, mean {frames.Average(static f => f.Step), 5:0.00} + {frames.Average(static f => f.Paint), 5:0.00} + {frames.Average(static f => f.Present), 5:0.00}, {frames.Average(static f => f.Calls), 5:0.0} draw calls, {me.WorkingSet64 >> 20} MB, {GC.GetTotalMemory(false) >> 20} managed"
        );
        frames.Clear();
    }

    public void Dispose()
    {
        Engine.Reset();
        Singletons.Clear();
        painter.Dispose();
        window.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>
/// The CPU time of the current thread in milliseconds, or the elapsed time on systems other than Linux.
/// </summary>
static partial class ThreadClock
{
    const int ThreadCpuClock = 3;

    [StructLayout(LayoutKind.Sequential)]
    struct TimeSpec
    {
        public long Seconds;
        public long Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int ReadClock(int clock, out TimeSpec now);

    public static double Now =>
        OperatingSystem.IsLinux() && ReadClock(ThreadCpuClock, out var now) == 0
            ? now.Seconds * 1e3 + now.Nanoseconds / 1e6
            : Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;
}
