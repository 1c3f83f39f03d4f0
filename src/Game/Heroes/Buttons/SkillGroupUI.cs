namespace Tolvane.QV.Heroes;

/// <summary>Fills its widget with the skill buttons of the heroes on the castle, in one line or, when they are many, in two.</summary>
public sealed class SkillGroupUI : Component
{
    const int OneLine = 5;
    const float Large = 172, Small = 92, Gap = 14, Room = 820;

    readonly MoveAOESkillControl aim = new();
    readonly Grid grid = new() { Gap = Gap, Anchor = new(0.5f, 0.5f) };

    protected override void OnCreate()
    {
        Node.Add(grid);
        Camera.Main?.Add(new Node("SkillTarget") { Active = false, Components = [aim] });
    }

    /// <summary>A button for each active skill that the hero's stars have opened.</summary>
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        foreach (var skill in hero.skillList)
            if (skill.Kind == SkillKind.Active && skill.characterEvolution <= hero.evolutionLevel) grid.Add(new SkillButton(skill, hero, mainHeroIngame, aim));
        if (grid.All.Count is > 0 and var count) Arrange(count);
    }
    void Arrange(int count)
    {
        grid.Columns = count <= OneLine ? count : (count + 1) / 2;
        var size = count <= OneLine ? Math.Min(Large, (Room + Gap) / count - Gap) : Small;
        foreach (var button in grid.All.OfType<SkillButton>()) button.Width = button.Height = size;
    }
}
