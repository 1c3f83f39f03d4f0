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
    int repeats;
    float nextRepeat;

    /// <summary>Add and remove with += and -=.</summary>
    public Action? Clicked { get; set; }
    public bool Interactable
    {
        get;
        set => Set(ref field, value);
    } = true;

    /// <summary>Clicks again and again while the finger stays down.</summary>
    public bool Repeats { get; set; }

    /// <summary>Done again and again while the finger stays down, in place of the click.</summary>
    public Action? Holding { get; set; }
    public string Cue { get; set; } = "button_click";

    /// <summary>In a red bubble on the corner: "!" or how many new things wait behind it.</summary>
    public string News { get; set; } = "";

    /// <summary>In gold in place of the bubble: a word for what the player doesn't know yet.</summary>
    public string NewMark { get; set; } = "";

    /// <summary>Puts both on the lower corner, where something stands close above.</summary>
    public bool NewsBelow { get; set; }

    protected virtual Vector2 NewsPlace => new(Size.X - 8, NewsBelow ? Size.Y - 30 : 10);

    protected override void PaintOver(Painter painter)
    {
        // Long words grow into the button, since something may stand beside it.
        if (NewMark.Length > 0)
            painter.Bubble(
                NewMark,
                NewsPlace - new Vector2(Brush.HalfBubble(NewMark, MarkSize) - MarkSize, 0),
                Palette.Gold,
                MarkSize,
                Palette.Brown
            );
        else if (News.Length > 0)
            painter.Bubble(News, NewsPlace, Style.News);
    }

    protected virtual bool CanPress => true;
    bool IPress.CanPress => CanPress;

    /// <summary>The same as a tap of the player.</summary>
    public void Click()
    {
        if (!Interactable)
            return;
        if (Cue.Length > 0)
            Ui.PlayCue?.Invoke(Cue);
        OnClicked();
        Clicked?.Invoke();
    }

    /// <summary>What the widget itself does with a click, before others hear of it.</summary>
    protected virtual void OnClicked() { }

    void IPress.OnDown(Touch touch)
    {
        repeats = 0;
        nextRepeat = Holding is null ? HoldStart : HoldSoon;
        if (Interactable)
            Squeeze(0.94f, Style.Press);
    }

    void IPress.OnUp(Touch touch) => Squeeze(1, Style.Release);

    void IPress.OnClick(Touch touch)
    {
        if (repeats > 0)
            return;
        if (Interactable)
            Ui.ShowPress?.Invoke(touch.At);
        Click();
    }

    void IPress.OnHold(Touch touch, float seconds)
    {
        if (!Repeats && Holding is null || !Interactable || !CanHold || seconds < nextRepeat)
            return;
        nextRepeat += repeats < SlowRepeats ? HoldPace : HoldFast;
        OnHeld(first: repeats++ == 0);
    }

    /// <summary>Otherwise a slow tap is a click like any other.</summary>
    private protected virtual bool CanHold => true;

    /// <summary>A step while the finger stays down.</summary>
    private protected virtual void OnHeld(bool first)
    {
        if (Holding is null)
            Click();
        else
            Holding();
    }

    /// <summary>A button that vanishes under the finger hears of no release.</summary>
    protected override void OnActivated(bool active)
    {
        base.OnActivated(active);
        if (active || motion is null)
            return;
        motion.Stop();
        motion = null;
        Zoom = 1;
    }

    void Squeeze(float to, float seconds)
    {
        motion?.Stop();
        motion = this.ScaleTo(to, seconds).RealTime();
    }
}
