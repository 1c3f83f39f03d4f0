namespace Tolvane.QV.Battle;

/// <summary>What enemies have to beat down before they walk on: barriers, gas tanks, decoys.</summary>
public interface IObstacle
{
    /// <summary>False as soon as it can't be hit any more.</summary>
    bool IsStanding { get; }
    void EnemyAttack(double damage);
}
