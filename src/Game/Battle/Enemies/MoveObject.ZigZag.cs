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
    readonly float randRangeMove = Chance.Range(0f, 2.5f);
    MoveZigZagType moveZigZagType;

    /// <summary>Seconds left of the present stretch.</summary>
    float stretch;
    Figure? figure;

    /// <summary>How far from the middle the road is wide enough.</summary>
    float Edge => (Camera.Main?.Size ?? 9) * Screen.DesignWidth / Screen.DesignHeight - Margin - randRangeMove;

    Vector2 ZigZag(Vector2 at, float step)
    {
        if (move == Move.ZigZagMove2)
            ChangeStretch();
        if (moveZigZagType == MoveZigZagType.ZigZagLeft && at.X > Edge)
            Turn(MoveZigZagType.ZigZagRight);
        else if (moveZigZagType == MoveZigZagType.ZigZagRight && at.X < -Edge)
            Turn(MoveZigZagType.ZigZagLeft);
        if (moveZigZagType == MoveZigZagType.ZigZagUp)
            return new(
                0,
                move == Move.ZigZagMove2 ? -step / StraightShare
                    : isMoveUp ? step
                    : -step
            );
        var side = moveZigZagType == MoveZigZagType.ZigZagLeft ? step : -step;
        return new(side / Share, -step / (Share + Chance.Range(0f, 0.5f)));
    }

    /// <summary>Two or three seconds to a side, then one or two straight on.</summary>
    void ChangeStretch()
    {
        stretch -= Time.Delta;
        if (stretch > 0)
            return;
        if (moveZigZagType == MoveZigZagType.ZigZagUp)
            Turn(Chance.Range(1, 10) % 2 == 1 ? MoveZigZagType.ZigZagRight : MoveZigZagType.ZigZagLeft);
        else
        {
            moveZigZagType = MoveZigZagType.ZigZagUp;
            stretch = Chance.Range(1f, 2f);
        }
    }

    /// <summary>"Left" walks to the right, as the player sees it: the names are the enemy's own.</summary>
    void Turn(MoveZigZagType to)
    {
        moveZigZagType = to;
        stretch = Chance.Range(2f, 3f);
        (figure ??= Node.Find<Figure>())?.Mirrored = to == MoveZigZagType.ZigZagLeft;
    }
}
