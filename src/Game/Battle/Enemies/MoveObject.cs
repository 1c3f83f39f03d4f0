namespace Tolvane.QV.Battle;

/// <summary>
/// A component that moves an enemy in a pattern. It moves the enemy every frame, because the rate of the physics steps
/// would make the movement jerky.
/// </summary>
public sealed partial class MoveObject : Component
{
    /// <summary>
    /// The patterns of movement. Most enemies use <see cref="LoopVertical"/>, which leads straight to the castle.
    /// </summary>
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

    const float SpeedPerUnit = 6;

    /// <summary>
    /// The y-coordinate below which an object is moved back up, and the y-coordinate at which it then continues.
    /// </summary>
    const float MinY = -8,
        RestartY = 5;

    /// <summary>Whether the object moves.</summary>
    public bool isMove = true;

    /// <summary>The pattern in which the object moves.</summary>
    public Move move = Move.LoopVertical;

    /// <summary>The speed, where 6 is one world unit per second.</summary>
    public float moveSpeed;

    /// <summary>
    /// The speed that applies if <see cref="UseHighSpeed"/> is set, in the unit of <see cref="moveSpeed"/>.
    /// </summary>
    public float HighSpeed;

    /// <summary>Whether <see cref="HighSpeed"/> applies instead of <see cref="moveSpeed"/>.</summary>
    public bool UseHighSpeed;

    /// <summary>Whether a horizontal loop leads to the right instead of the left.</summary>
    public bool isMoveRight;

    /// <summary>Whether the object moves up the field instead of down.</summary>
    public bool isMoveUp;

    /// <summary>The destination in world units for <see cref="Move.ToPosition"/>.</summary>
    public Vector2 toPosition;

    /// <summary>The duration of the movement to <see cref="toPosition"/> in seconds.</summary>
    public float timeToMoveToPosition;

    /// <summary>Whether a movement to a position has started. Set it to false to start the movement again.</summary>
    public bool isMovingToPosition;
    readonly EnemyBulf enemyBulf = EnemyBulf.GetInstance();

    /// <summary>The current speed in world units per second, including buffs and slows.</summary>
    public float UnitsPerSecond
    {
        get
        {
            var speed = UseHighSpeed ? HighSpeed : moveSpeed;
            return Math.Max(0, speed * (1 + (enemyBulf.speedBulf - slowDownPercent) / 100)) / SpeedPerUnit;
        }
    }

    /// <summary>Sets the speed and ends all slows.</summary>
    /// <param name="extraHighSpeed">
    /// The amount by which <see cref="HighSpeed"/> is higher than <paramref name="speed"/>.
    /// </param>
    public void SetMoveSpeed(float speed, float extraHighSpeed)
    {
        moveSpeed = speed;
        HighSpeed = speed + extraHighSpeed;
        slowDownPercent = 0;
        slowEnd = 0;
        if (move == Move.ZigZagMove)
            TurnToSide(GameRandom.Range(0f, 1f) <= 0.5f ? MoveZigZagType.ZigZagLeft : MoveZigZagType.ZigZagRight);
    }

    protected override void OnFrame()
    {
        EndSlowWhenDue();
        if (!isMove || isMovingToPosition)
            return;
        var position = Node.Position;
        if (position.Y < MinY)
            position.Y = RestartY;
        Node.Position = position + GetStep(position, UnitsPerSecond * Time.DeltaSeconds);
    }

    Vector2 GetStep(Vector2 position, float step)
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
                return GetZigZagStep(position, step);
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
