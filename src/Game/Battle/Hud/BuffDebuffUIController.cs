namespace Tolvane.QV.Battle;

/// <summary>The buffs that the heroes have now. They run as rings around the buttons that gave them.</summary>
public sealed class BuffDebuffUIController : Component
{
    readonly Dictionary<(int Hero, int Skill), (double From, double End)> _dicBuffDebuff = [];

    public static BuffDebuffUIController? instance { get => field.Alive(); private set; }
    protected override void OnCreate() => instance = this;

    /// <param name="hero">None for a battle item. Allies have no button.</param>
    public void AddBuff(SkillModel skill, CharacterModel? hero)
    {
        if (skill.Kind != SkillKind.Passive && hero is not { isSupport: true }) _dicBuffDebuff[(hero?.charID ?? 0, skill.skillID)] = (Time.Now, Time.Now + skill.duaration);
    }

    /// <summary>The part of its time that a buff has left.</summary>
    public float Left(int hero, int skill) =>
        _dicBuffDebuff.TryGetValue((hero, skill), out var time) && time.End > Time.Now ? (float)((time.End - Time.Now) / (time.End - time.From)) : 0;

    /// <summary>The ring around a round button.</summary>
    internal static void PaintRing(Painter painter, Rect button, float left)
    {
        if (left <= 0) return;
        painter.Disc(button.Centre, button.Width / 2 + 12, Palette.Ink);
        painter.Pie(null, button.Grown(7), Palette.Green, left, round: true);
    }
}
