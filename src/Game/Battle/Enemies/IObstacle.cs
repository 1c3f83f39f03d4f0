namespace Tolvane.QV.Battle;

/// <summary>
/// An object that enemies must destroy before they can walk on, such as a barrier, a gas tank or a decoy.
/// </summary>
public interface IObstacle
{
    /// <summary>Whether the obstacle can still be attacked.</summary>
    bool IsStanding { get; }

    /// <summary>Applies a hit by an enemy.</summary>
    void EnemyAttack(double damage);
}
