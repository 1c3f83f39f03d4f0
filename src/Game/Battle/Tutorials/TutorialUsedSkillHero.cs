namespace Tolvane.QV.Battle;

/// <summary>
/// The hint to use a hero's skill. It appears as soon as the skill is ready and there are enough enemies.
/// </summary>
public sealed class TutorialUsedSkillHero : FieldHint
{
    const int MinEnemyCount = 3;

    /// <summary>Whether using a hero's skill is the next step of the player's tutorial.</summary>
    public static bool IsDue => Player.Tutorial == 1;

    public static Widget Create() => CreatePanel(new TutorialUsedSkillHero());

    protected override void OnFrame()
    {
        base.OnFrame();
        if (
            GamePlayController.instance is not { IsDecided: false }
            || Engine.Find<SkillInGameControl>() is not { } skill
            || skill.isUsedSkill
        )
            Node.Destroy();
        else if (IsTextVisible)
            PointAt(skill);
        else if (
            Time.Scale > 0
            && skill.readyToUsed
            && ListEnemyOnRange.instance is { listEnemy.Count: >= MinEnemyCount }
        )
            PauseAndShowText("tutorial_skill_ingame1");
    }

    void PointAt(SkillInGameControl skill)
    {
        if (skill.Node is Widget button && Node.Space is { } space)
            Hand.Position = space.PointFromScreen(button.PointToScreen(button.Size / 2)) - new Vector2(30, 0);
    }
}
