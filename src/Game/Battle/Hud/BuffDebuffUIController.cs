namespace Tolvane.QV.Battle;

/// <summary>The buffs that the heroes have now. They run as rings around the buttons that gave them; those without a button stand in a row beside the castle's life.</summary>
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

    public Row Icons { get; } = new() { Gap = 4, MainAlign = 0 };

    protected override void OnCreate() => instance = this;

    /// <param name="hero">None for a battle item. Allies have no button.</param>
    public void AddBuff(SkillModel skill, CharacterModel? hero)
    {
        if (hero is not null && (hero.isSupport || skill.Kind == SkillKind.Passive))
            ShowIcon(skill, hero);
        else
            _dicBuffDebuff[(hero?.charID ?? 0, skill.skillID)] = (Time.Now, Time.Now + skill.duaration);
    }

    /// <summary>Everybody on the castle takes it, but it is one buff.</summary>
    void ShowIcon(SkillModel skill, CharacterModel hero)
    {
        if (!icons.TryGetValue(skill, out var icon))
        {
            if (icons.Count == MaxIcons)
                return;
            // What an ally brings by standing there is no skill of the list.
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

    /// <summary>The part of its time that a buff has left.</summary>
    public float Left(int hero, int skill) =>
        _dicBuffDebuff.TryGetValue((hero, skill), out var time) && time.End > Time.Now
            ? (float)((time.End - Time.Now) / (time.End - time.From))
            : 0;

    /// <summary>The ring around a round button.</summary>
    internal static void PaintRing(Painter painter, Rect button, float left)
    {
        if (left <= 0)
            return;
        // Small buttons stand close together.
        var width = button.Width * 0.08f;
        painter.FillCircle(button.Centre, button.Width / 2 + width, Palette.Ink);
        painter.DrawPie(null, button.Expanded(width * 0.65f), Palette.Green, left, round: true);
    }
}
