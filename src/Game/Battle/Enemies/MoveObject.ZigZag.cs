namespace Tolvane.QV.Battle;

public sealed partial class MoveObject
{
    /// <summary>
    /// The directions of a zigzag walk. <see cref="ZigZagUp"/> is straight ahead. Left and right are meant from the
    /// enemy's point of view, so they are mirrored on the screen.
    /// </summary>
    public enum MoveZigZagType
    {
        ZigZagUp,
        ZigZagLeft,
        ZigZagRight,
    }

    /// <summary>
    /// The divisors of the speed for diagonal and for straight movement in a zigzag, and the distance to keep from the
    /// edge of the road.
    /// </summary>
    const float DiagonalDivisor = 1.8f,
        StraightDivisor = 2.5f,
        EdgeMargin = 1;

    /// <summary>A random distance from the edge, so that not all enemies turn at the same line.</summary>
    readonly float randRangeMove = GameRandom.Range(0f, 2.5f);
    MoveZigZagType moveZigZagType;

    /// <summary>The time in seconds until the enemy may change its direction.</summary>
    float stretchSecondsLeft;
    Figure? figure;

    /// <summary>
    /// The distance from the middle of the road, in world units, at which an enemy turns back during a zigzag walk.
    /// </summary>
    float TurnBackDistance =>
        (Camera.Main?.HalfHeight ?? 9) * Screen.DesignWidth / Screen.DesignHeight - EdgeMargin - randRangeMove;

    /// <summary>
    /// Returns the offset by which an enemy moves next in a zigzag walk, at most <paramref name="maxDistance"/> world
    /// units long. If <paramref name="position"/>, where the enemy is now, is near the edge of the road, the enemy
    /// turns back.
    /// </summary>
    Vector2 GetZigZagStep(Vector2 position, float maxDistance)
    {
        if (move == Move.ZigZagMove2)
            UpdateZigZagDirection();
        if (moveZigZagType == MoveZigZagType.ZigZagLeft && position.X > TurnBackDistance)
            TurnToSide(MoveZigZagType.ZigZagRight);
        else if (moveZigZagType == MoveZigZagType.ZigZagRight && position.X < -TurnBackDistance)
            TurnToSide(MoveZigZagType.ZigZagLeft);
        if (moveZigZagType == MoveZigZagType.ZigZagUp)
            return new(
                0,
                move == Move.ZigZagMove2 ? -maxDistance / StraightDivisor
                    : isMoveUp ? maxDistance
                    : -maxDistance
            );
        var sideStep = moveZigZagType == MoveZigZagType.ZigZagLeft ? maxDistance : -maxDistance;
        return new(sideStep / DiagonalDivisor, -maxDistance / (DiagonalDivisor + GameRandom.Range(0f, 0.5f)));
    }

    /// <summary>
    /// Called every frame of a zigzag walk. Changes the direction when the current stretch is over: after two to three
    /// seconds for a diagonal stretch, and after one to two seconds for a straight one.
    /// </summary>
    void UpdateZigZagDirection()
    {
        stretchSecondsLeft -= Time.DeltaSeconds;
        if (stretchSecondsLeft > 0)
            return;
        if (moveZigZagType == MoveZigZagType.ZigZagUp)
            TurnToSide(GameRandom.Range(1, 10) % 2 == 1 ? MoveZigZagType.ZigZagRight : MoveZigZagType.ZigZagLeft);
        else
        {
            moveZigZagType = MoveZigZagType.ZigZagUp;
            stretchSecondsLeft = GameRandom.Range(1f, 2f);
        }
    }

    /// <summary>
    /// Turns an enemy that walks in a zigzag to its left or right for the next two to three seconds.
    /// <paramref name="direction"/> is <see cref="MoveZigZagType.ZigZagLeft"/> or
    /// <see cref="MoveZigZagType.ZigZagRight"/>.
    /// </summary>
    void TurnToSide(MoveZigZagType direction)
    {
        moveZigZagType = direction;
        stretchSecondsLeft = GameRandom.Range(2f, 3f);
        (figure ??= Node.Find<Figure>())?.IsMirrored = direction == MoveZigZagType.ZigZagLeft;
    }
}
