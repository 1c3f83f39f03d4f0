namespace Tolvane.QV.Platform;

/// <summary>The base class of all buttons. A button shrinks while pressed, and plays a sound when clicked.</summary>
public abstract class Pressable : Widget, IPress
{
    const float SecondsToFirstRepeat = 0.5f;
    const float SecondsToHoldAction = 0.15f;

    const float RepeatSeconds = 0.1f;
    const float FastRepeatSeconds = 0.03f;
    const float NewBadgeRadius = 26;
    const int SlowRepeatCount = 12;

    /// <summary>
    /// The minimum pause in seconds before a click on a button that replaces another one. Nobody reads a new button
    /// faster.
    /// </summary>
    const double MinPauseSeconds = 0.45;
    Tween? scaleTween;
    int repeatCount;
    float nextRepeat;

    /// <summary>Called on each click. Use <c>+=</c> to keep the handlers that are already set.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Whether the button can be clicked.</summary>
    public bool IsInteractable
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = true;

    /// <summary>
    /// Whether the button keeps clicking while it is held down. If not, a long press is a single click, unless
    /// <see cref="HoldAction"/> is set.
    /// </summary>
    public bool RepeatsWhileHeld { get; set; }

    /// <summary>
    /// Called repeatedly while the button is held down. A short tap still calls <see cref="Clicked"/>. With null,
    /// <see cref="RepeatsWhileHeld"/> determines what holding the button down does.
    /// </summary>
    public Action? HoldAction { get; set; }

    /// <summary>
    /// Whether the button takes the place of one that players click several times in a row. It ignores clicks in quick
    /// succession, so that one click too many has no effect.
    /// </summary>
    public bool ReplacesOtherButton { get; set; }

    /// <summary>The name of the sound cue that a click plays, or an empty string for no sound.</summary>
    public string ClickCue { get; set; } = "button_click";

    /// <summary>
    /// The text of the red badge on the button, such as "!" or the number of new items. An empty string hides the
    /// badge.
    /// </summary>
    public string BadgeText { get; set; } = "";

    /// <summary>
    /// The text of a gold badge. It marks a feature as new to the player, or shows when it becomes useful. It replaces
    /// the red badge. An empty string hides it.
    /// </summary>
    public string NewBadgeText { get; set; } = "";

    /// <summary>
    /// Whether the badge is in the lower right corner instead of the upper right one, for buttons with little space
    /// above them.
    /// </summary>
    public bool BadgeAtBottom { get; set; }

    /// <summary>The centre of the badge, in the button's own coordinates.</summary>
    protected virtual Vector2 BadgePosition => new(Size.X - 8, BadgeAtBottom ? Size.Y - 30 : 10);

    protected override void PaintOver(Painter painter)
    {
        // A long word extends over the button, because there may be another widget next to it.
        if (NewBadgeText.Length > 0)
            painter.DrawBubble(
                NewBadgeText,
                BadgePosition
                    - new Vector2(
                        PainterExtensions.GetBubbleHalfWidth(NewBadgeText, NewBadgeRadius) - NewBadgeRadius,
                        0
                    ),
                Palette.Gold,
                NewBadgeRadius,
                Palette.Brown
            );
        else if (BadgeText.Length > 0)
            painter.DrawBubble(BadgeText, BadgePosition, Style.AlertRed);
    }

    /// <summary>Whether the button handles touches. If not, they reach its parent and the widgets behind it.</summary>
    protected virtual bool HandlesTouches => true;
    bool IPress.CanPress => HandlesTouches;
    bool IPress.ShowsHand => IsInteractable;

    /// <summary>
    /// Plays the click sound and calls <see cref="Clicked"/>, as if the player had tapped the button. Does nothing if
    /// <see cref="IsInteractable"/> is false.
    /// </summary>
    public void Click()
    {
        if (!IsInteractable)
            return;
        if (ClickCue.Length > 0)
            Ui.PlayCue?.Invoke(ClickCue);
        OnClicked();
        Clicked?.Invoke();
    }

    /// <summary>Called on each click, before <see cref="Clicked"/>.</summary>
    protected virtual void OnClicked() { }

    void IPress.OnDown(Touch touch)
    {
        repeatCount = 0;
        nextRepeat = HoldAction is null ? SecondsToFirstRepeat : SecondsToHoldAction;
        if (IsInteractable)
            AnimateScale(0.94f, Style.PressSeconds);
    }

    void IPress.OnUp(Touch touch) => AnimateScale(1, Style.ReleaseSeconds);

    void IPress.OnClick(Touch touch)
    {
        if (repeatCount > 0 || (ReplacesOtherButton && touch.PauseBefore < MinPauseSeconds))
            return;
        if (IsInteractable)
            Ui.ShowTapEffect?.Invoke(touch.Position);
        Click();
    }

    void IPress.OnHold(Touch touch, float seconds)
    {
        if ((!RepeatsWhileHeld && HoldAction is null) || !IsInteractable || !CanRepeat || seconds < nextRepeat)
            return;
        nextRepeat += repeatCount < SlowRepeatCount ? RepeatSeconds : FastRepeatSeconds;
        OnRepeat(isFirst: repeatCount++ == 0);
    }

    /// <summary>Whether holding the button down repeats its action. If not, a long press is a normal click.</summary>
    private protected virtual bool CanRepeat => true;

    /// <summary>
    /// Called repeatedly while the button is held down. Each call performs the button's action once.
    /// <paramref name="isFirst"/> is true for the first call of each press.
    /// </summary>
    private protected virtual void OnRepeat(bool isFirst)
    {
        if (HoldAction is null)
            Click();
        else
            HoldAction();
    }

    /// <summary>
    /// Called when the button has been shown or hidden. Restores the normal size of a button that was hidden while
    /// pressed.
    /// </summary>
    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (active || scaleTween is null)
            return;
        scaleTween.Stop();
        scaleTween = null;
        UniformScale = 1;
    }

    void AnimateScale(float to, float seconds)
    {
        scaleTween?.Stop();
        scaleTween = this.ScaleTo(to, seconds).InRealTime();
    }
}
