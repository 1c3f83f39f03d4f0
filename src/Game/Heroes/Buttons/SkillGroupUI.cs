namespace Tolvane.QV.Heroes;

/// <summary>
/// Fills its widget with the skill buttons of all heroes. If they would become too small in a straight row, every
/// second button is placed lower, so that there is space for larger ones.
/// </summary>
public sealed class SkillGroupUI : Component
{
    /// <summary>
    /// The maximum size of a button, the size of the area for all buttons, and the minimum size of a button in a
    /// straight row.
    /// </summary>
    const float MaxButtonSize = 160,
        AreaWidth = 1056,
        AreaHeight = 164,
        MinStraightRowSize = 110;

    /// <summary>
    /// The gap between buttons if there are at most five, the gap if there are more, and the minimum gap between the
    /// buttons of two heroes.
    /// </summary>
    const float WideGap = 22,
        NarrowGap = 5,
        MinHeroGap = 14;

    readonly Widget buttonArea = new() { Anchor = new(0.5f, 0.5f), Height = AreaHeight };
    readonly List<HeroSkillButtons> heroes = [];

    /// <summary>
    /// The skill buttons of all heroes, from left to right. They have the same order as the heroes on the castle wall.
    /// </summary>
    public IReadOnlyList<SkillButton> Buttons { get; private set; } = [];

    protected override void OnCreate() => Node.Add(buttonArea);

    /// <summary>
    /// Adds the buttons of a hero. These are the unlocked active skills, or all skills if
    /// <see cref="BattleMode.ShowsAllSkills"/>.
    /// </summary>
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        // Each hero has a circle, because two fingers can aim the skills of two heroes at the same time.
        var aimCircle = new MoveAOESkillControl();
        SkillButton[] buttons =
        [
            .. hero
                .skillList.Where(skill =>
                    BattleMode.Current.ShowsAllSkills
                    || (skill.Kind == SkillKind.Active && skill.characterEvolution <= hero.evolutionLevel)
                )
                .Select(skill => new SkillButton(skill, hero, mainHeroIngame, aimCircle)),
        ];
        if (buttons.Length == 0)
            return;
        Camera.Main?.Add(new Node("SkillTarget") { Active = false, Components = [aimCircle] });
        heroes.Add(buttonArea.Add(new HeroSkillButtons(hero, buttons) { HeroX = mainHeroIngame.Node.WorldPosition.X }));
        heroes.Sort(static (a, b) => a.HeroX.CompareTo(b.HeroX));
        Buttons = [.. heroes.SelectMany(static hero => hero.Buttons)];
        Arrange();
    }

    void Arrange()
    {
        var gap = Buttons.Count <= 5 ? WideGap : NarrowGap;
        var heroGap = Buttons.Count > heroes.Count ? Math.Max(MinHeroGap, gap) : gap;
        var totalHeroGap = (heroes.Count - 1) * heroGap;
        var size = Math.Min(
            MaxButtonSize,
            (AreaWidth - totalHeroGap - (Buttons.Count - heroes.Count) * gap) / Buttons.Count
        );
        var step = size + gap;
        var stagger = 0f;
        if (size < MinStraightRowSize)
        {
            // Find the largest size at which neighbouring buttons don't touch if every second one is lower.
            size = MaxButtonSize;
            while (GetTotalWidth(step = GetMinStep(size)) > AreaWidth)
                size--;
            stagger = AreaHeight - size;
        }
        buttonArea.Width = GetTotalWidth(step);
        var left = 0f;
        foreach (var hero in heroes)
        {
            hero.Arrange(left, size, step, stagger, AreaHeight);
            hero.SlideTo(left - buttonArea.Width.Value / 2);
            left += hero.Width!.Value + heroGap;
        }

        float GetTotalWidth(float step) => heroes.Count * size + (Buttons.Count - heroes.Count) * step + totalHeroGap;
        static float GetMinStep(float size) =>
            Math.Max(
                (size + NarrowGap) / 2,
                MathF.Sqrt(MathF.Pow(size + NarrowGap, 2) - MathF.Pow(AreaHeight - size, 2))
            );
    }
}
