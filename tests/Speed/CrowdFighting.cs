using Tolvane.QV.Battle;
using Tolvane.QV.DevTools;

namespace Tolvane.QV.Speed;

/// <summary>
/// A benchmark of one frame in a real battle against a crowd, in the campaign and in the endless mode. Killed enemies
/// are replaced and the castle is healed, so the battle never ends.
/// </summary>
[MemoryDiagnoser]
public class CrowdFighting
{
    const int Kinds = 10;
    int called;

    [Params(150, 300)]
    public int Enemies;

    [Params("battle/field", "endless/battle")]
    public string Battle = "";

    [GlobalSetup]
    public void Open()
    {
        Device.DataFolder = Directory.CreateTempSubdirectory("ringwall-speed-").FullName;
        Log.WritesToConsole = false;
        Ringwall.Register();
        Engine.Root.Add(Gallery.Load().First(s => s.Name == Battle).Build());
        Engine.Play(9);
        for (var i = 0; i < 60; i++)
            Frame();
    }

    [Benchmark]
    public void Frame()
    {
        var waves = WaveManager.Current!;
        var castle = CastleIngameController.GetInstance()!;
        castle.HealFromHero(100);
        for (; waves.listEnemy.Count < Enemies; called++)
            waves.BossCallEnemySpawn(
                EnemyTemplates.All[called % Kinds],
                new(called % 20 * 0.5f - 4.8f, called / 20 % 15 * 0.6f),
                called % Kinds + 1
            );
        Engine.Step(1 / 60f);
    }
}
