namespace Tolvane.QV.Frame;

/// <summary>A lock that covers a feature until the player unlocks it. When pressed, it shows the conditions.</summary>
public sealed class FeatureLock : Pressable
{
    const float LockSize = 54;
    const float CornerLockSize = 40;
    const float LockAlpha = 0.45f;

    /// <param name="onCorner">
    /// Whether to show a small lock in the corner instead of a transparent one in the middle.
    /// </param>
    public FeatureLock(Feature feature, bool onCorner = false)
    {
        Clicked = () => MainController.GetInstance().ShowAlert("", Features.DescribeRequirement(feature), Icons.Lock);
        Add(
            onCorner
                ? new Image(Icons.Lock, CornerLockSize)
                {
                    Anchor = new(1, 0),
                    Margin = new(0, 0, 14, 0),
                    BlocksTouches = false,
                }
                : new Image(Icons.Lock, LockSize)
                {
                    Anchor = new(0.5f, 0.5f),
                    Alpha = LockAlpha,
                    BlocksTouches = false,
                }
        );
    }
}
