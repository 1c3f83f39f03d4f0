namespace Tolvane.QV.Battle;

/// <summary>Walks an enemy down the field. A speed of 6 is one unit a second.</summary>
public sealed class MoveObject : Component
{
    public bool isMove = true;
    public float moveSpeed, HighSpeed, slowDownPercent;

    public void SetMoveSpeed(float speed, float extraHighSpeed) => (moveSpeed, HighSpeed, slowDownPercent) = (speed, speed + extraHighSpeed, 0);

    protected override void OnPhysics()
    {
        if (isMove) Node.Position -= new System.Numerics.Vector2(0, Time.PhysicsStep * moveSpeed / 6);
    }
}
