namespace Tolvane.QV.Battle;

/// <summary>
/// A hint in the middle of a fight, with a hand that points. Everybody waits while the player reads it, until he has followed it;
/// who touches the field instead, or has other things to do, is soon left alone.
/// </summary>
public abstract class FieldHint : Component
{
    const double Patience = 10;

    /// <summary>The one that is read now.</summary>
    internal static FieldHint? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly ChatBox chatBox = new() { Active = false };
    Touch? last;
    double until = double.PositiveInfinity;

    protected PointingHand Hand { get; } =
        new()
        {
            Anchor = Vector2.Zero,
            Active = false,
            Touchable = false,
        };
    protected bool IsSpeaking => chatBox.Active;

    protected static Widget CreatePanel(FieldHint hint) =>
        new() { Components = [hint], Children = [hint.chatBox, hint.Hand] };

    protected void ShowText(string term)
    {
        instance = this;
        ScaleTime(0);
        chatBox.Active = true;
        chatBox.ShowText(
            term,
            () =>
            {
                until = Time.RealNow + Patience;
                last = InGameAreaClick.instance?.Finger;
                Hand.Active = true;
            },
            after: 0.2f
        );
    }

    protected override void OnFrame()
    {
        if (Time.RealNow > until || Hand.Active && InGameAreaClick.instance?.Finger != last)
            Node.Destroy();
    }
}
