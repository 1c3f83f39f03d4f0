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

    /// <summary>
    /// The animated hand that shows the player where to tap. It is hidden until the text of the hint is complete.
    /// </summary>
    protected PointingHand Hand { get; } =
        new()
        {
            Anchor = Vector2.Zero,
            Active = false,
            IsTouchable = false,
        };

    /// <summary>Whether the text of the hint is currently visible.</summary>
    protected bool IsTextVisible => chatBox.Active;

    /// <summary>
    /// Returns a widget that contains the given <paramref name="hint"/> with its text and its pointing hand. Both are
    /// hidden until <see cref="PauseAndShowText"/> is called.
    /// </summary>
    protected static Widget CreatePanel(FieldHint hint) =>
        new() { Components = [hint], Children = [hint.chatBox, hint.Hand] };

    /// <summary>
    /// Pauses the battle and shows the text with the given localisation key, followed by the pointing hand. The battle
    /// continues when the player touches the field, or after ten seconds without a popup.
    /// </summary>
    protected void PauseAndShowText(string textKey)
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
            delay: 0.2f
        );
    }

    protected override void OnFrame()
    {
        // Don't count the time in which the pause menu or another popup covers the hint.
        if (PopupManager.Top is not null)
            endTime += Time.RealDeltaSeconds;
        if (Time.RealSeconds > endTime || (Hand.Active && InGameAreaClick.instance?.LastTouch != lastTouch))
            Node.Destroy();
    }
}
