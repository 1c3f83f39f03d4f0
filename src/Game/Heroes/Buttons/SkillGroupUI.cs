namespace Tolvane.QV.Heroes;

/// <summary>Fills its widget with the skill buttons of the heroes on the castle, in one line or, when they are many, in two.</summary>
public sealed class SkillGroupUI : Component
{
    const int OneLine = 11;
    const float Large = 172, Small = 84, Widest = 22, Narrowest = 6, Room = 1040;

    readonly MoveAOESkillControl aim = new();
    readonly Grid grid = new() { Anchor = new(0.5f, 0.5f) };

    /// <summary>In the heroes' order.</summary>
    public IReadOnlyList<SkillButton> Buttons { get; private set; } = [];

    protected override void OnCreate()
    {
        Node.Add(grid);
        Camera.Main?.Add(new Node("SkillTarget") { Active = false, Components = [aim] });
    }

    /// <summary>A button for each active skill that the hero's stars have opened, or for all skills where a hero is on show.</summary>
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        foreach (var skill in hero.skillList)
            if (BattleMode.Current.ShowsAllSkills || skill.Kind == SkillKind.Active && skill.characterEvolution <= hero.evolutionLevel) grid.Add(new SkillButton(skill, hero, mainHeroIngame, aim));
        Buttons = [.. grid.All.OfType<SkillButton>()];
        if (Buttons.Count > 0) Arrange(Buttons.Count);
    }
    void Arrange(int count)
    {
        var gap = count <= 5 ? Widest : Narrowest;
        (grid.Columns, grid.Gap) = (count <= OneLine ? count : (count + 1) / 2, gap);
        var size = count <= OneLine ? Math.Min(Large, (Room + gap) / count - gap) : Small;
        foreach (var button in Buttons) button.Width = button.Height = size;
    }
}
