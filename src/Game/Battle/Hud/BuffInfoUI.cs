namespace Tolvane.QV.Battle;

/// <summary>
/// The icon of a buff that has no button, such as the passive effect of an ally. A ring shows the time left, and the
/// icon blinks during the last two seconds.
/// </summary>
sealed class BuffInfoUI : Widget
{
    const float IconSize = 46;
    const float BlinkRate = 5;
    const double WarningSeconds = 2;

    readonly Icon icon;
    (double From, double End) time;

    public BuffInfoUI(CharacterModel hero, SkillModel skill)
    {
        // The passive effect of an ally isn't in its skill list and has no icon. Use that of its first skill.
        icon = SkillIcons.Get(hero, hero.skillList.Contains(skill) ? skill : hero.skillList[0]);
        Width = IconSize;
        Height = IconSize;
        Components = [new Tooltip(() => (skill.name, SkillIcons.GetDescription(hero, skill)))];
    }

    /// <summary>Whether the time of the buff is over, so that its icon can be removed.</summary>
    public bool IsExpired => Time.GameSeconds >= time.End;

    /// <summary>
    /// Starts or restarts the buff for the given number of <paramref name="seconds"/>. If it is null, the buff lasts
    /// until the end of the battle.
    /// </summary>
    public void Show(double? seconds) =>
        time = (Time.GameSeconds, Time.GameSeconds + (seconds ?? double.PositiveInfinity));

    protected override void Paint(Painter painter)
    {
        var secondsLeft = time.End - Time.GameSeconds;
        if (secondsLeft < WarningSeconds && (int)(secondsLeft * BlinkRate) % 2 == 1)
            return;
        painter.FillCircle(Area.Centre, IconSize / 2, Palette.Ink);
        painter.DrawSector(
            null,
            Area.Expanded(-2),
            Palette.Green,
            double.IsInfinity(time.End) ? 1 : (float)(secondsLeft / (time.End - time.From)),
            isRound: true
        );
        painter.DrawIcon(icon, Area.Expanded(-5), Color.White);
    }
}
