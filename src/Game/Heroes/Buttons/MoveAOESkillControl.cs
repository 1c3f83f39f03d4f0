namespace Tolvane.QV.Heroes;

/// <summary>The red circle that a dragging finger moves over the field; the skill strikes where it is let go.</summary>
public sealed class MoveAOESkillControl : Component
{
    /// <summary>The circle lies beside the finger, to be seen.</summary>
    static readonly Vector2 besideFinger = new(-1, 2);
    const float MinY = -2;
    const float MaxCircleSize = 4;

    readonly PictureEffect circle = new("effects/strike-circle", 2) { PulsesPerSecond = 0.5f };
    SkillInGameControl? button;
    bool isUsedSkill;

    protected override void OnCreate() => Node.Add(circle);

    public void SetAoeSkillData(SkillModel skill, SkillInGameControl skillInGameControl)
    {
        button = skillInGameControl;
        isUsedSkill = true;
        circle.UniformScale = Math.Clamp(skill.atkRange, 1, MaxCircleSize);
        Node.Position = new(0, 3);
        Node.Active = true;
    }

    protected override void OnFrame()
    {
        if (!isUsedSkill || Input.Touches.Count == 0 || Camera.Main is not { } camera)
            return;
        var touch = Input.Touches[0];
        Node.WorldPosition = camera.PointFromScreen(touch.Position) + besideFinger;
        if (touch.HasEnded)
            ShowAoeSkillData();
    }

    public void ShowAoeSkillData()
    {
        isUsedSkill = false;
        Node.Active = false;
        var target = Node.WorldPosition;
        if (target.Y > MinY)
            button!.UseOnTarget(target);
        // A mere tap on the button leaves the aiming to the hero.
        else if (ListEnemyOnRange.instance?.GetNearestEnemy() is { } enemy)
            button!.UseOnTarget(enemy.Node.WorldPosition);
    }
}
