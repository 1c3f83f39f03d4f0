namespace Tolvane.QV.Platform;

/// <summary>What all buttons share: it gives way under the finger, clicks and sounds.</summary>
public abstract class Pressable : Widget, IPress
{
    const float HoldStart = 0.5f;
    const float HoldSoon = 0.15f;
    const float HoldPace = 0.1f;
    const float HoldFast = 0.03f;
    const float MarkSize = 26;
    const int SlowRepeats = 12;
    Tween? motion;
    int repeatCount;
    float nextRepeat;

    /// <summary>Add and remove with += and -=.</summary>
    public Action? Clicked { get; set; }
    public bool Interactable
    {
        get;
        set => SetLayoutProperty(ref field, value);
    } = true;

    /// <summary>Clicks again and again while the finger stays down.</summary>
    public bool RepeatsWhileHeld { get; set; }

    /// <summary>Done again and again while the finger stays down, in place of the click.</summary>
    public Action? HoldAction { get; set; }
    public string ClickCue { get; set; } = "button_click";

    /// <summary>In a red bubble on the corner: "!" or how many new things wait behind it.</summary>
    public string BadgeText { get; set; } = "";

    /// <summary>In gold in place of the bubble: a word for what the player doesn't know yet.</summary>
    public string NewBadgeText { get; set; } = "";

    /// <summary>Puts both on the lower corner, where something stands close above.</summary>
    public bool BadgeAtBottom { get; set; }

    protected virtual Vector2 BadgePosition => new(Size.X - 8, BadgeAtBottom ? Size.Y - 30 : 10);

    protected override void PaintOver(Painter painter)
    {
        // Long words grow into the button, since something may stand beside it.
        if (NewBadgeText.Length > 0)
            painter.DrawBubble(
                NewBadgeText,
                BadgePosition - new Vector2(PainterExtensions.GetBubbleHalfWidth(NewBadgeText, MarkSize) - MarkSize, 0),
                Palette.Gold,
                MarkSize,
                Palette.Brown
            );
        else if (BadgeText.Length > 0)
            painter.DrawBubble(BadgeText, BadgePosition, Style.AlertRed);
    }

    protected virtual bool CanPress => true;
    bool IPress.CanPress => CanPress;

    /// <summary>The same as a tap of the player.</summary>
    public void Click()
    {
        if (!Interactable)
            return;
        if (ClickCue.Length > 0)
            Ui.PlayCue?.Invoke(ClickCue);
        OnClicked();
        Clicked?.Invoke();
    }

    /// <summary>What the widget itself does with a click, before others hear of it.</summary>
    protected virtual void OnClicked() { }

    void IPress.OnDown(Touch touch)
    {
        repeatCount = 0;
        nextRepeat = HoldAction is null ? HoldStart : HoldSoon;
        if (Interactable)
            AnimateScale(0.94f, Style.PressSeconds);
    }

    void IPress.OnUp(Touch touch) => AnimateScale(1, Style.ReleaseSeconds);

    void IPress.OnClick(Touch touch)
    {
        if (repeatCount > 0)
            return;
        if (Interactable)
            Ui.ShowTapEffect?.Invoke(touch.Position);
        Click();
    }

    void IPress.OnHold(Touch touch, float seconds)
    {
        if (!RepeatsWhileHeld && HoldAction is null || !Interactable || !CanRepeat || seconds < nextRepeat)
            return;
        nextRepeat += repeatCount < SlowRepeats ? HoldPace : HoldFast;
        OnRepeat(first: repeatCount++ == 0);
    }

    /// <summary>Otherwise a slow tap is a click like any other.</summary>
    private protected virtual bool CanRepeat => true;

    /// <summary>A step while the finger stays down.</summary>
    private protected virtual void OnRepeat(bool first)
    {
        if (HoldAction is null)
            Click();
        else
            HoldAction();
    }

    /// <summary>A button that vanishes under the finger hears of no release.</summary>
    protected override void OnActiveChanged(bool active)
    {
        base.OnActiveChanged(active);
        if (active || motion is null)
            return;
        motion.Stop();
        motion = null;
        UniformScale = 1;
    }

    void AnimateScale(float to, float seconds)
    {
        motion?.Stop();
        motion = this.ScaleTo(to, seconds).RealTime();
    }
}
