namespace Tolvane.QV.Battle;

/// <summary>
/// Points at the skill of the player's own first hero as soon as there is a crowd for it. The battle goes on, and who has other
/// things to do is soon left alone.
/// </summary>
public sealed class TutorialUsedSkillHero : Component
{
    const int Crowd = 3;
    const double Patience = 10;

    readonly ChatBox chatBox = new();
    readonly Hand handUsedSkill = new() { Anchor = Vector2.Zero, Active = false, Touchable = false };
    double until = double.PositiveInfinity;

    public static bool IsDue => Player.Tutorial == 1;

    public static Widget Template()
    {
        var lesson = new TutorialUsedSkillHero();
        lesson.chatBox.Active = false;
        return new() { Components = [lesson], Children = [lesson.chatBox, lesson.handUsedSkill] };
    }

    protected override void OnFrame()
    {
        if (GamePlayController.instance is not { IsDecided: false } || Stage.Find<SkillInGameControl>() is not { } skill || Time.Now > until || skill.isUsedSkill) { Node.Destroy(); return; }
        if (until < double.PositiveInfinity) { Point(skill); return; }
        if (!skill.readyToUsed || ListEnemyOnRange.instance is not { listEnemy.Count: >= Crowd }) return;
        (until, chatBox.Active) = (Time.Now + Patience, true);
        chatBox.Say("tutorial_skill_ingame1");
    }

    void Point(SkillInGameControl skill)
    {
        if (skill.Node is not Widget button || Node.InSpace is not { } space) return;
        (handUsedSkill.Active, handUsedSkill.Position) = (true, space.FromScreen(button.OnScreen(button.Size / 2)) - new Vector2(30, 0));
    }
}
