namespace Tolvane.QV.Battle;

/// <summary>
/// A tutorial hint with a pointing hand in the middle of a battle. The battle is paused until the player follows the
/// hint, touches the field or has waited for ten seconds.
/// </summary>
public abstract class FieldHint : Component
{
    const double TimeoutSeconds = 10;

    /// <summary>The hint that is currently shown, or null.</summary>
    internal static FieldHint? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly ChatBox chatBox = new() { Active = false };
    Touch? lastTouch;
    double endTime = double.PositiveInfinity;

    /// <summary>The hand that points at a place on the screen.</summary>
    protected PointingHand Hand { get; } =
        new()
        {
            Anchor = Vector2.Zero,
            Active = false,
            IsTouchable = false,
        };

    /// <summary>Whether the text of the hint is visible.</summary>
    protected bool IsTextVisible => chatBox.Active;

    /// <summary>Returns the widget that shows a hint.</summary>
    protected static Widget CreatePanel(FieldHint hint) =>
        new() { Components = [hint], Children = [hint.chatBox, hint.Hand] };

    /// <summary>Pauses the battle and shows a text. The hand appears when the text is complete.</summary>
    /// <param name="textKey">The localisation key of the text.</param>
    protected void ShowText(string textKey)
    {
        instance = this;
        ScaleTime(0);
        chatBox.Active = true;
        chatBox.ShowText(
            textKey,
            () =>
            {
                endTime = Time.RealSeconds + TimeoutSeconds;
                lastTouch = InGameAreaClick.instance?.LastTouch;
                Hand.Active = true;
            },
            after: 0.2f
        );
    }

    protected override void OnFrame()
    {
        if (Time.RealSeconds > endTime || Hand.Active && InGameAreaClick.instance?.LastTouch != lastTouch)
            Node.Destroy();
    }
}
