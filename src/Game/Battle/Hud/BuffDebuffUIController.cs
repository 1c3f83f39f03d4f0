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

    /// <summary>
    /// The row of icons for active buffs from allies and passive skills. The time of other buffs is shown by a ring
    /// around the button of the skill or item.
    /// </summary>
    public Row Icons { get; } = new() { Gap = 4, MainAlign = 0 };

    protected override void OnCreate() => instance = this;

    /// <summary>
    /// Shows a buff that has just started, or restarts its time. <paramref name="hero"/> is the hero who used the
    /// skill, or null for a battle item.
    /// </summary>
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
            icons[skill] = icon = Icons.Add(new BuffInfoUI(hero, skill));
        }
        icon.Show(skill.Kind == SkillKind.Passive ? null : skill.duaration);
    }

    protected override void OnFrame()
    {
        foreach (var (skill, icon) in icons)
        {
            if (!icon.IsExpired)
                continue;
            icons.Remove(skill);
            icon.Destroy();
            return;
        }
    }

    /// <summary>
    /// Returns the remaining fraction of a buff's duration, from 1 to 0, or 0 if the buff isn't active. For a battle
    /// item, <paramref name="heroId"/> is 0 and <paramref name="skillId"/> is the ID of the item.
    /// </summary>
    public float GetTimeFractionLeft(int heroId, int skillId) =>
        _dicBuffDebuff.TryGetValue((heroId, skillId), out var time) && time.End > Time.GameSeconds
            ? (float)((time.End - Time.GameSeconds) / (time.End - time.From))
            : 0;

    /// <summary>
    /// Draws a ring around a round button to show the remaining time of a buff. The ring is complete if
    /// <paramref name="remainingFraction"/> is 1, and disappears at 0.
    /// </summary>
    internal static void PaintRing(Painter painter, Rect buttonArea, float remainingFraction)
    {
        if (remainingFraction <= 0)
            return;
        // Small buttons are close together, so they need a thinner ring.
        var width = buttonArea.Width * 0.08f;
        painter.FillCircle(buttonArea.Centre, buttonArea.Width / 2 + width, Palette.Ink);
        painter.DrawSector(null, buttonArea.Expanded(width * 0.65f), Palette.Green, remainingFraction, isRound: true);
    }
}
