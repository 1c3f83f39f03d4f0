namespace Tolvane.QV.Battle;

/// <summary>Points at the skill of the player's own first hero as soon as there is a crowd for it.</summary>
public sealed class TutorialUsedSkillHero : FieldHint
{
    const int Crowd = 3;

    public static bool IsDue => Player.Tutorial == 1;

    public static Widget Template() => Panel(new TutorialUsedSkillHero());

    protected override void OnFrame()
    {
        base.OnFrame();
        if (
            GamePlayController.instance is not { IsDecided: false }
            || Stage.Find<SkillInGameControl>() is not { } skill
            || skill.isUsedSkill
        )
            Node.Destroy();
        else if (Speaks)
            Point(skill);
        else if (Time.Scale > 0 && skill.readyToUsed && ListEnemyOnRange.instance is { listEnemy.Count: >= Crowd })
            Say("tutorial_skill_ingame1");
    }

    void Point(SkillInGameControl skill)
    {
        if (skill.Node is Widget button && Node.InSpace is { } space)
            Hand.Position = space.FromScreen(button.OnScreen(button.Size / 2)) - new Vector2(30, 0);
    }
}
