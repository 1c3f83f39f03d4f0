namespace Tolvane.QV.Battle;

/// <summary>
/// The factory for the player's cannons. It places three on the wall between the heroes, one on the road and one next
/// to it. The strike barrier is created by <see cref="BattleScene"/>.
/// </summary>
public static class CannonFactory
{
    const float WallY = -4.12f;
    const float RoadsideX = 4.48f;

    /// <summary>
    /// Creates the player's cannons on and next to the road, and returns their nodes. The caller must add them to the
    /// scene, behind the enemies.
    /// </summary>
    public static IEnumerable<Node> CreateGroundCannons() =>
        [
            ElectricTrapControl.CreateNode(),
            CreateTurret(new TurretFireFlameControl(4) { FiringRange = 4.8f }, new(-RoadsideX, 0.74f)),
        ];

    /// <summary>
    /// Creates the player's cannons on the castle wall and returns their nodes, which the caller must add to the scene.
    /// </summary>
    public static IEnumerable<Node> CreateWallCannons() =>
        [
            CreateTurret(new TurretControl(1) { FiringRange = 7.5f }, new(0, WallY)),
            CreateTurret(new TurretControl(2) { FiringRange = 12 }, new(-2.44f, WallY)),
            CreateTurret(new TurretControl(3) { FiringRange = 6.5f }, new(2.44f, WallY)),
        ];

    static Node CreateTurret(TurretControl turret, Vector2 position) =>
        new("Cannon") { Position = position, Components = [turret, new AutoGunShot(turret)] };
}
