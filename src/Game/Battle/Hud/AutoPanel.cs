namespace Tolvane.QV.Battle;

/// <summary>What the heroes do by themselves: two switches above the button that opens them. The next battle remembers them.</summary>
public sealed class AutoPanel : Widget
{
    const float Low = 172, More = 104;

    readonly Toggle fire = Switch(MainHeroAuto.Fire), skills = Switch(BattleMode.Current.SkillSwitch);

    /// <param name="opener">The button that opens it. A touch of anything else closes it.</param>
    public AutoPanel(Widget opener)
    {
        var taps = Opens.IsOpen(Feature.AutoTap);
        // It grows upwards: the button below must stay free.
        (Anchor, Margin, Width, Height, Active) = (new(1, 0), new(0, taps ? -More : 0, 14, 0), taps ? 460 : 400, taps ? Low + More : Low, false);
        Add(new Panel { Padding = new(24, 6, 20, 16), Children = [new Column { Gap = 2, Across = null, Children = [.. taps ? (Node[])[new AutoTapRow()] : [], Line("battle_auto_fire", fire), Line("battle_auto_skills", skills)] }] });
        Components = [new Closer(this, opener)];
    }
    static Row Line(string name, Toggle toggle) => new() { Gap = 12, Children = [new Label(name, Style.Body) { Grow = 1, Align = 0, Fits = true }, toggle] };
    static Toggle Switch(Stored<bool> wish) => new() { Changed = on => wish.Value = on };

    public void Toggle()
    {
        fire.SetSilently(MainHeroAuto.Fire.Value);
        skills.SetSilently(BattleMode.Current.SkillSwitch.Value);
        Active = !Active;
    }

    sealed class Closer(AutoPanel panel, Widget opener) : Component
    {
        protected override void OnFrame()
        {
            foreach (var touch in Input.Touches) if (touch.Phase == TouchPhase.Began && !Lies(touch, panel) && !Lies(touch, opener)) panel.Active = false;
        }
        static bool Lies(Touch touch, Widget on)
        {
            var (from, to) = (on.OnScreen(default), on.OnScreen(on.Size));
            return touch.At.X >= from.X && touch.At.X <= to.X && touch.At.Y >= from.Y && touch.At.Y <= to.Y;
        }
    }
}
