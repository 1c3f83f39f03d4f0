using Tolvane.QV.Battle;
using Tolvane.QV.DevTools;

namespace Tolvane.QV.Speed;

/// <summary>One frame of the real battle against 300 enemies; the fallen are replaced and the castle never falls.</summary>
[MemoryDiagnoser]
public class CrowdFighting
{
    const int Enemies = 300, Kinds = 10;
    int called;

    [GlobalSetup]
    public void Open()
    {
        Device.DataFolder = Directory.CreateTempSubdirectory("ringwall-speed-").FullName;
        Log.Enabled = false;
        Ringwall.Register();
        Stage.Root.Add(Gallery.Load().First(static s => s.Name == "battle/field").Build());
        Stage.Play(6);
        for (var i = 0; i < 60; i++) Frame();
    }

    [Benchmark]
    public void Frame()
    {
        var (waves, castle) = (EnemyWaveManager.Instance!, CastleIngameController.GetInstance()!);
        castle.curBlood = castle.maxCastleBlood;
        for (; waves.listEnemy.Count < Enemies; called++)
            waves.BossCallEnemySpawn(EnemyTemplates.All[called % Kinds], new(called % 20 * 0.5f - 4.8f, called / 20 % 15 * 0.6f), called % Kinds + 1);
        Stage.Step(1 / 60f);
    }
}
