namespace Tolvane.QV.Battle;

public sealed partial class MoveObject
{
    public enum MoveZigZagType
    {
        ZigZagUp,
        ZigZagLeft,
        ZigZagRight,
    }

    /// <summary>Weavers share their pace between the two directions.</summary>
    const float Share = 1.8f,
        StraightShare = 2.5f,
        Margin = 1;

    /// <summary>Keeps weavers from all turning at the same line.</summary>
    readonly float randRangeMove = GameRandom.Range(0f, 2.5f);
    MoveZigZagType moveZigZagType;

    /// <summary>Seconds left of the present stretch.</summary>
    float stretchSecondsLeft;
    Figure? figure;

    /// <summary>How far from the middle the road is wide enough.</summary>
    float MaxX => (Camera.Main?.HalfHeight ?? 9) * Screen.DesignWidth / Screen.DesignHeight - Margin - randRangeMove;

    Vector2 ZigZag(Vector2 at, float step)
    {
        if (move == Move.ZigZagMove2)
            ChangeStretch();
        if (moveZigZagType == MoveZigZagType.ZigZagLeft && at.X > MaxX)
            Turn(MoveZigZagType.ZigZagRight);
        else if (moveZigZagType == MoveZigZagType.ZigZagRight && at.X < -MaxX)
            Turn(MoveZigZagType.ZigZagLeft);
        if (moveZigZagType == MoveZigZagType.ZigZagUp)
            return new(
                0,
                move == Move.ZigZagMove2 ? -step / StraightShare
                    : isMoveUp ? step
                    : -step
            );
        var side = moveZigZagType == MoveZigZagType.ZigZagLeft ? step : -step;
        return new(side / Share, -step / (Share + GameRandom.Range(0f, 0.5f)));
    }

    /// <summary>Two or three seconds to a side, then one or two straight on.</summary>
    void ChangeStretch()
    {
        stretchSecondsLeft -= Time.Delta;
        if (stretchSecondsLeft > 0)
            return;
        if (moveZigZagType == MoveZigZagType.ZigZagUp)
            Turn(GameRandom.Range(1, 10) % 2 == 1 ? MoveZigZagType.ZigZagRight : MoveZigZagType.ZigZagLeft);
        else
        {
            moveZigZagType = MoveZigZagType.ZigZagUp;
            stretchSecondsLeft = GameRandom.Range(1f, 2f);
        }
    }

    /// <summary>"Left" walks to the right, as the player sees it: the names are the enemy's own.</summary>
    void Turn(MoveZigZagType to)
    {
        moveZigZagType = to;
        stretchSecondsLeft = GameRandom.Range(2f, 3f);
        (figure ??= Node.Find<Figure>())?.IsMirrored = to == MoveZigZagType.ZigZagLeft;
    }
}
