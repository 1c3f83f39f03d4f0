namespace Tolvane.QV.Battle;

/// <summary>
/// Shows the active buffs of the heroes. A buff appears as a ring around the button of its skill or item, or as an icon
/// next to the castle's health bar if it has no button.
/// </summary>
public sealed class BuffDebuffUIController : Component
{
    const int MaxIcons = 4;

    readonly Dictionary<(int Hero, int Skill), (double From, double End)> _dicBuffDebuff = [];
    readonly Dictionary<SkillModel, BuffInfoUI> icons = [];

    public static BuffDebuffUIController? instance
    {
        get => field.IfAlive();
        private set;
    }

    /// <summary>The row of icons for buffs without a button.</summary>
    public Row Icons { get; } = new() { Gap = 4, MainAlign = 0 };

    protected override void OnCreate() => instance = this;

    /// <summary>Shows a buff that has just started. If the buff is already shown, its time restarts.</summary>
    /// <param name="hero">The hero that used the skill, or null for a battle item.</param>
    public void AddBuff(SkillModel skill, CharacterModel? hero)
    {
        if (hero is not null && (hero.isSupport || skill.Kind == SkillKind.Passive))
            ShowIcon(skill, hero);
        else
            _dicBuffDebuff[(hero?.charID ?? 0, skill.skillID)] = (Time.GameSeconds, Time.GameSeconds + skill.duaration);
    }

    /// <summary>
    /// Shows a buff as an icon, unless the row is full. A buff that affects several heroes has only one icon.
    /// </summary>
    void ShowIcon(SkillModel skill, CharacterModel hero)
    {
        if (!icons.TryGetValue(skill, out var icon))
        {
            if (icons.Count == MaxIcons)
                return;
            // The passive effect of an ally isn't in its skill list. Use the icon of its first skill.
            icons[skill] = icon = Icons.Add(
                new BuffInfoUI(hero, hero.skillList.Contains(skill) ? skill : hero.skillList[0])
            );
        }
        icon.Show(skill.Kind == SkillKind.Passive ? null : skill.duaration);
    }

    protected override void OnFrame()
    {
        foreach (var (skill, icon) in icons)
        {
            if (!icon.IsOver)
                continue;
            icons.Remove(skill);
            icon.Destroy();
            return;
        }
    }

    /// <summary>
    /// Returns the share of a buff's time that is left, from 1 to 0. Returns 0 if the buff isn't active.
    /// </summary>
    /// <param name="hero">The ID of the hero, or 0 for a battle item.</param>
    /// <param name="skill">The ID of the skill or item.</param>
    public float GetTimeShareLeft(int hero, int skill) =>
        _dicBuffDebuff.TryGetValue((hero, skill), out var time) && time.End > Time.GameSeconds
            ? (float)((time.End - Time.GameSeconds) / (time.End - time.From))
            : 0;

    /// <summary>Draws a ring around a round button that shows the remaining time of a buff.</summary>
    /// <param name="shareLeft">The share of the time that is left, from 1 to 0.</param>
    internal static void PaintRing(Painter painter, Rect button, float shareLeft)
    {
        if (shareLeft <= 0)
            return;
        // Small buttons are close together, so they need a thinner ring.
        var width = button.Width * 0.08f;
        painter.FillCircle(button.Centre, button.Width / 2 + width, Palette.Ink);
        painter.DrawPie(null, button.Expanded(width * 0.65f), Palette.Green, shareLeft, round: true);
    }
}
