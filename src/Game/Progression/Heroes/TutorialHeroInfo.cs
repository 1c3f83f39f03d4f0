namespace Tolvane.QV.Progression;

/// <summary>What a hero can do: his skills, and where all that strengthens him is written. It comes with the first look at a hero's page.</summary>
public sealed class TutorialHeroInfo : Lesson
{
    internal static readonly Stored<bool> WasSeen = Stored.Player("Lessons.HeroInfo", false);

    /// <summary>By then the player has armed his hero, and comes by himself.</summary>
    const int FirstWeapon = 5;

    /// <summary>The counter knows nothing of it.</summary>
    protected override int TutorialStep => Player.Tutorial;

    public static bool IsDue =>
        IsWanted<TutorialHeroInfo>() && !WasSeen.Value && !Game.onTutorial && Player.Tutorial >= FirstWeapon;

    protected override IEnumerator<Wait> Teach()
    {
        WasSeen.Value = true;
        yield return ShowText("tutorial_hero_info3");
        yield return LeadTo(
            static () => FindTarget(LessonTargets.HeroSkill),
            static () => PopupManager.Top is SkillDetailUI
        );
        yield return HideUntil(static () => !PopupManager.IsOpen<SkillDetailUI>());
        yield return ShowText("tutorial_hero_info4");
        yield return LeadTo(
            static () => FindTarget(LessonTargets.HeroBuffs),
            static () => PopupManager.Top is PopupHeroBuff
        );
    }
}
