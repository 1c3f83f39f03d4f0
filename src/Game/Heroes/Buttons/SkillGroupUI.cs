namespace Tolvane.QV.Heroes;

/// <summary>
/// Fills its widget with the skill buttons of the heroes on the castle. Many of them stand higher and lower in turn, so that each
/// is as wide as two in a line would be and can still be hit with a finger.
/// </summary>
public sealed class SkillGroupUI : Component
{
    /// <summary>Of buttons, gaps and the room for them. Buttons that would become smaller than the smallest leave the line.</summary>
    const float Large = 172, Widest = 22, Narrowest = 5, Length = 1056, Height = 176, Smallest = 110;

    readonly MoveAOESkillControl aim = new();
    readonly Widget places = new() { Anchor = new(0.5f, 0.5f), Height = Height };

    /// <summary>In the heroes' order.</summary>
    public IReadOnlyList<SkillButton> Buttons { get; private set; } = [];

    protected override void OnCreate()
    {
        Node.Add(places);
        Camera.Main?.Add(new Node("SkillTarget") { Active = false, Components = [aim] });
    }

    /// <summary>A button for each active skill that the hero's stars have opened, or for all skills where a hero is on show.</summary>
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        foreach (var skill in hero.skillList)
            if (BattleMode.Current.ShowsAllSkills || skill.Kind == SkillKind.Active && skill.characterEvolution <= hero.evolutionLevel) places.Add(new SkillButton(skill, hero, mainHeroIngame, aim));
        Buttons = [.. places.All.OfType<SkillButton>()];
        if (Buttons.Count > 0) Arrange();
    }
    void Arrange()
    {
        var (last, gap) = (Buttons.Count - 1, Buttons.Count <= 5 ? Widest : Narrowest);
        var (size, lower) = (Math.Min(Large, (Length + gap) / Buttons.Count - gap), 0f);
        if (size < Smallest)
        {
            // The largest circles whose neighbours, above and below in turn, don't touch.
            for (size = Large; new Vector2((Length - size) / last, Height - size).Length() < size + gap;) size--;
            lower = Height - size;
        }
        var step = lower > 0 ? (Length - size) / last : size + gap;
        places.Width = last * step + size;
        foreach (var (i, button) in Buttons.Index())
        {
            (button.Width, button.Height, button.Anchor) = (size, size, default(Vector2));
            button.Margin = new(i * step, lower > 0 ? i % 2 * lower : (Height - size) / 2, 0, 0);
        }
    }
}
