namespace Tolvane.QV.Heroes;

/// <summary>
/// Fills its widget with the skill buttons of the heroes on the castle. Many of them stand higher and lower in turn, so that each
/// is as wide as two in a line would be and can still be hit with a finger.
/// </summary>
public sealed class SkillGroupUI : Component
{
    /// <summary>Of buttons, and the room for them. Buttons that would become smaller than the smallest leave the line.</summary>
    const float Large = 172,
        Length = 1056,
        Height = 176,
        MinSize = 110;

    /// <summary>Between a few buttons, between many, and between those of two heroes.</summary>
    const float MaxGap = 22,
        MinGap = 5,
        Apart = 14;

    readonly MoveAOESkillControl aim = new();
    readonly Widget buttonArea = new() { Anchor = new(0.5f, 0.5f), Height = Height };
    readonly List<HeroSkillButtons> heroes = [];

    /// <summary>From left to right, as the heroes stand on the wall.</summary>
    public IReadOnlyList<SkillButton> Buttons { get; private set; } = [];

    protected override void OnCreate()
    {
        Node.Add(buttonArea);
        Camera.Main?.Add(new Node("SkillTarget") { Active = false, Components = [aim] });
    }

    /// <summary>A button for each active skill that the hero's stars have opened, or for all skills where a hero is on show.</summary>
    public void SetSkill(CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        SkillButton[] buttons =
        [
            .. hero
                .skillList.Where(skill =>
                    BattleMode.Current.ShowsAllSkills
                    || skill.Kind == SkillKind.Active && skill.characterEvolution <= hero.evolutionLevel
                )
                .Select(skill => new SkillButton(skill, hero, mainHeroIngame, aim)),
        ];
        if (buttons.Length == 0)
            return;
        heroes.Add(
            buttonArea.Add(new HeroSkillButtons(hero, buttons) { HeroPosition = mainHeroIngame.Node.WorldPosition.X })
        );
        heroes.Sort(static (one, other) => one.HeroPosition.CompareTo(other.HeroPosition));
        Buttons = [.. heroes.SelectMany(static hero => hero.Buttons)];
        Arrange();
    }

    void Arrange()
    {
        var gap = Buttons.Count <= 5 ? MaxGap : MinGap;
        var apart = Buttons.Count > heroes.Count ? Math.Max(Apart, gap) : gap;
        var between = (heroes.Count - 1) * apart;
        var size = Math.Min(Large, (Length - between - (Buttons.Count - heroes.Count) * gap) / Buttons.Count);
        var step = size + gap;
        var fold = 0f;
        if (size < MinSize)
        {
            // The largest circles whose neighbours, above and below in turn, don't touch.
            size = Large;
            while (Long(step = Closest(size)) > Length)
                size--;
            fold = Height - size;
        }
        buttonArea.Width = Long(step);
        var left = 0f;
        foreach (var hero in heroes)
        {
            hero.Arrange(left, size, step, fold, Height);
            left += hero.Width!.Value + apart;
        }

        float Long(float step) => heroes.Count * size + (Buttons.Count - heroes.Count) * step + between;
        static float Closest(float size) =>
            Math.Max((size + MinGap) / 2, MathF.Sqrt(MathF.Pow(size + MinGap, 2) - MathF.Pow(Height - size, 2)));
    }
}
