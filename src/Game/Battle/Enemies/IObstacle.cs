namespace Tolvane.QV.Battle;

/// <summary>
/// An object that enemies must destroy before they can walk on, such as a barrier, a gas tank or a decoy.
/// </summary>
public interface IObstacle
{
    /// <summary>Whether the obstacle still blocks the way, so that enemies attack it.</summary>
    bool IsStanding { get; }

    /// <summary>Applies a hit by an enemy.</summary>
    void EnemyAttack(double damage);
}
