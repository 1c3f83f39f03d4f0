namespace Tolvane.QV.Modes;

/// <summary>The way to the boss event.</summary>
public static class BossEventDoor
{
    public static void Register() => BattleMode.Register(BossEventMode.Scene, static () => new BossEventMode());
}
