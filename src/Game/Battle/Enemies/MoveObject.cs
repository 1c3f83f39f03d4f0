namespace Tolvane.QV.Battle;

/// <summary>
/// Moves an enemy, a plane or a crate in a pattern. A speed of 6 is one unit a second. It moves in frames and not in
/// physics steps: fifty steps in sixty frames would make a crowd tremble.
/// </summary>
public sealed partial class MoveObject : Component
{
    public enum Move
    {
        Horizontal,
        LoopHorizontal,
        Vertical,
        LoopVertical,
        ToPosition,
        ToPositionLoop,
        ToPositionLoopFromStart,
        FrogMove,
        ZigZagMove,
        ZigZagMove2,
    }

    const float SpeedOfOneUnit = 6;

    /// <summary>Who sinks below the field comes back into it.</summary>
    const float Bottom = -8,
        Top = 5;

    public bool isMove = true;
    public Move move = Move.LoopVertical;
    public float moveSpeed;
    public float HighSpeed;
    public bool UseHighSpeed;
    public bool isMoveRight;
    public bool isMoveUp;
    public Vector2 toPosition;
    public float timeToMoveToPosition;

    /// <summary>A way to a place has begun; clear it to go again.</summary>
    public bool isMovingToPosition;
    readonly EnemyBulf enemyBulf = EnemyBulf.GetInstance();

    /// <summary>World units a second at present.</summary>
    public float UnitsPerSecond
    {
        get
        {
            var speed = UseHighSpeed ? HighSpeed : moveSpeed;
            return Math.Max(0, speed * (1 + (enemyBulf.speedBulf - slowDownPercent) / 100)) / SpeedOfOneUnit;
        }
    }

    public void SetMoveSpeed(float speed, float extraHighSpeed)
    {
        moveSpeed = speed;
        HighSpeed = speed + extraHighSpeed;
        slowDownPercent = 0;
        slowEnd = 0;
        if (move == Move.ZigZagMove)
            Turn(GameRandom.Range(0f, 1f) <= 0.5f ? MoveZigZagType.ZigZagLeft : MoveZigZagType.ZigZagRight);
    }

    protected override void OnFrame()
    {
        EndSlowWhenDue();
        if (!isMove || isMovingToPosition)
            return;
        var at = Node.Position;
        if (at.Y < Bottom)
            at.Y = Top;
        Node.Position = at + GetStep(at, UnitsPerSecond * Time.Delta);
    }

    Vector2 GetStep(Vector2 at, float step)
    {
        switch (move)
        {
            case Move.Horizontal:
                return new(step, 0);
            case Move.LoopHorizontal:
                return new(isMoveRight ? step : -step, 0);
            case Move.Vertical:
                return new(0, step);
            case Move.LoopVertical:
                return new(0, isMoveUp ? step : -step);
            case Move.ZigZagMove or Move.ZigZagMove2:
                return ZigZag(at, step);
            case Move.ToPosition:
                Node.MoveTo(toPosition, timeToMoveToPosition);
                break;
            case Move.ToPositionLoopFromStart:
                isMovingToPosition = true;
                return new(step, 0);
            case Move.FrogMove:
                return default;
        }
        isMovingToPosition = true;
        return default;
    }
}
