namespace Tolvane.QV.Modes;

/// <summary>Runs an endless battle.</summary>
public sealed partial class DevuriEndlessManager : Component
{
    public static DevuriEndlessManager? Instance { get => field.Alive(); private set; }

    /// <summary>Seconds that a fallen hero waits, and is then protected.</summary>
    public int heroStunTime = 15, heroProtectTime = 5;
    public int numbHeroDie;

    protected override void OnCreate() => Instance = this;

    public void OnHeroDie() => numbHeroDie++;
    public void OnHeroReborn() => numbHeroDie--;
    public void BossCallEnemySpawn(Template template, Vector2 pos, int enemyID) { }
}
