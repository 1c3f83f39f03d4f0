namespace Tolvane.QV.Platform;

/// <summary>A group of toggles of which only one can be on.</summary>
public sealed class ToggleGroup
{
    readonly List<Toggle> members = [];

    internal void Join(Toggle toggle) => members.Add(toggle);

    internal void Leave(Toggle toggle) => members.Remove(toggle);

    /// <summary>The toggle that is on, or null if all are off.</summary>
    public Toggle? Selected => members.Find(t => t.IsOn);

    internal void TurnOffOthers(Toggle selected)
    {
        foreach (var other in members.ToArray())
            if (other != selected)
                other.IsOn = false;
    }
}

/// <summary>An on/off switch. If it has children, they replace the picture of the switch, as for tabs.</summary>
public class Toggle : Pressable
{
    public Toggle(bool isOn = false)
    {
        KnobPosition = isOn ? 1 : 0;
        SetSilently(isOn);
    }

    bool on;

    /// <summary>The displayed position of the knob, from 0 for off to 1 for on.</summary>
    float KnobPosition { get; set; }

    /// <summary>
    /// Whether the toggle is on. <see cref="Changed"/> is called whenever this changes, even if the change comes from
    /// code.
    /// </summary>
    public bool IsOn
    {
        get => on;
        set
        {
            if (on == value)
                return;
            SetSilently(value);
            if (value)
                Group?.TurnOffOthers(this);
            Changed?.Invoke(value);
        }
    }

    /// <summary>
    /// Turns the toggle on or off without calling <see cref="Changed"/> and without affecting the other toggles in its
    /// <see cref="Group"/>.
    /// </summary>
    public void SetSilently(bool isOn)
    {
        on = isOn;
        if (!ActiveInHierarchy)
        {
            KnobPosition = isOn ? 1 : 0;
            return;
        }
        var from = KnobPosition;
        Tween.Custom(this, Style.ChangeSeconds, u => KnobPosition = from + ((on ? 1 : 0) - from) * u).InRealTime();
    }

    /// <summary>Called when the toggle has been turned on (true) or off (false).</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>
    /// The group in which only one toggle can be on, or null if the toggle doesn't belong to a group.
    /// </summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Leave(this);
            field = value;
            value?.Join(this);
        }
    }

    protected override void OnClicked()
    {
        if (Group is null || !on)
            IsOn = !on;
    }

    protected override void OnDestroyed() => Group?.Leave(this);

    protected override Vector2 Measure(Vector2 availableSize) =>
        ChildNodes.Count > 0 ? base.Measure(availableSize) : new(136, 72);

    protected override void Paint(Painter painter)
    {
        if (ChildNodes.Count > 0)
            return;
        painter.DrawFrame(Art.Get(KnobPosition > 0.5f ? "ui/chip-on" : "ui/chip"), Area, Color.White);
        var knob = new Vector2(38 + (Size.X - 76) * KnobPosition, Size.Y / 2);
        painter.FillCircle(knob, 34, Palette.Ink);
        painter.FillCircle(knob - new Vector2(0, 1), 26, "#E9CFA0");
        painter.FillCircle(knob - new Vector2(0, 3), 24.5f, Style.PaleCream);
    }
}
