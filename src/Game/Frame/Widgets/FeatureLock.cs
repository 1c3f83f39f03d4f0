namespace Tolvane.QV.Frame;

/// <summary>A faint lock in the place of what is still to open. It answers with what is missing.</summary>
public sealed class FeatureLock : Pressable
{
    const float LockSize = 54, Faint = 0.45f;

    public FeatureLock(Feature feature)
    {
        Clicked = () => MainController.GetInstance().ShowAlert("", Opens.Missing(feature), Signs.Lock);
        Add(new Image(Signs.Lock, LockSize) { Anchor = new(0.5f, 0.5f), Alpha = Faint, Solid = false });
    }
}
