namespace Tolvane.QV.Battle;

/// <summary>What the heroes do by themselves: two switches above the button that opens them. The next battle remembers them.</summary>
public sealed class AutoPanel : Widget
{
    readonly Toggle fire = Switch(MainHeroAuto.Fire), skills = Switch(MainHeroAuto.Skills);

    public AutoPanel()
    {
        (Anchor, Margin, Width, Height, Active) = (new(1, 0), new(0, 0, 14, 0), 400, 164, false);
        Add(new Panel { Padding = new(24, 12, 20, 22), Children = [new Column { Gap = 4, Across = null, Children = [Line("battle_auto_fire", fire), Line("battle_auto_skills", skills)] }] });
    }
    static Row Line(string name, Toggle toggle) => new() { Children = [new Label(name, Style.Body) { Grow = 1, Align = 0, Fits = true }, toggle] };
    static Toggle Switch(Stored<bool> wish) => new() { Changed = on => wish.Value = on };

    public void Toggle()
    {
        fire.SetSilently(MainHeroAuto.Fire.Value);
        skills.SetSilently(MainHeroAuto.Skills.Value);
        Active = !Active;
    }
}
