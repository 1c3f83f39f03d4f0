namespace Tolvane.QV.Modes;

/// <summary>The boosts that run in an endless battle.</summary>
public sealed partial class GameBuffControl : Component
{
    public static GameBuffControl? instance { get => field.Alive(); private set; }

    protected override void OnCreate() => instance = this;

    /// <summary>100 while every hit is critical, else 0.</summary>
    public int Getx100Crit() => 0;
    /// <summary>What damage is multiplied by.</summary>
    public int Getx2Damage() => 1;
}
