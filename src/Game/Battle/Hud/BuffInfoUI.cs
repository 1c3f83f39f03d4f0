namespace Tolvane.QV.Battle;

/// <summary>A buff that no button has given: an ally's blessing, or what a hero brings by being there. Its ring runs out, and it blinks before it goes.</summary>
sealed class BuffInfoUI : Widget
{
    const float Side = 46;
    const float Blinks = 5;
    const double Warning = 2;

    readonly Icon icon;
    (double From, double End) time;

    public BuffInfoUI(CharacterModel hero, SkillModel skill)
    {
        icon = SkillIcons.Get(hero, skill);
        Width = Side;
        Height = Side;
        Components = [new Tooltip(() => (skill.name, SkillIcons.GetDescription(hero, skill)))];
    }

    public bool IsOver => Time.Now >= time.End;

    /// <param name="seconds">None for what holds until the end of the battle.</param>
    public void Show(double? seconds) => time = (Time.Now, Time.Now + (seconds ?? double.PositiveInfinity));

    protected override void Paint(Painter painter)
    {
        var left = time.End - Time.Now;
        if (left < Warning && (int)(left * Blinks) % 2 == 1)
            return;
        painter.FillCircle(Area.Centre, Side / 2, Palette.Ink);
        painter.DrawPie(
            null,
            Area.Expanded(-2),
            Palette.Green,
            double.IsInfinity(time.End) ? 1 : (float)(left / (time.End - time.From)),
            round: true
        );
        painter.DrawIcon(icon, Area.Expanded(-5), Color.White);
    }
}
