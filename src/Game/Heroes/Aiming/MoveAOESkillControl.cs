namespace Tolvane.QV.Heroes;

/// <summary>
/// The circle with which the player aims a skill. It follows the finger, and the skill is used where the player
/// releases it.
/// </summary>
public sealed class MoveAOESkillControl : Component
{
    /// <summary>The offset of the circle from the finger, so that the finger doesn't cover it.</summary>
    static readonly Vector2 offsetFromFinger = new(-1, 2);
    const float MaxCircleSize = 4;
    const int KnightId = 1;

    /// <summary>
    /// The minimum for the earthquake of the knight. It is so wide that it usually hits the enemies at the castle wall
    /// anyway.
    /// </summary>
    const float MinQuakeY = -2;

    readonly PictureEffect circle = new("effects/strike-circle", 2) { PulsesPerSecond = 0.5f };
    SkillInGameControl? button;

    /// <summary>The touch that pressed the button, or null until the next touch.</summary>
    Touch? aimTouch;

    /// <summary>
    /// The y-coordinate in world units above which the skill is used at the position of the circle. Below it, the skill
    /// is used on the nearest enemy.
    /// </summary>
    float MinTargetY => button is { curHero.charID: KnightId } ? MinQuakeY : Field.WallTop;

    protected override void OnCreate() => Node.Add(circle);

    /// <summary>
    /// Shows the circle to aim a skill. <paramref name="skillInGameControl"/> then uses the skill on the target.
    /// </summary>
    public void SetAoeSkillData(SkillModel skill, SkillInGameControl skillInGameControl)
    {
        button = skillInGameControl;
        aimTouch = Input.CurrentTouch;
        circle.UniformScale = Math.Clamp(skill.atkRange, 1, MaxCircleSize);
        Node.Position = new(0, 3);
        Node.Active = true;
    }

    protected override void OnFrame()
    {
        // The hero may have fallen while the player was aiming, or the battle may be over.
        if (button is not { CanUse: true })
        {
            Node.Active = false;
            return;
        }
        aimTouch ??= Input.Touches.FirstOrDefault();
        if (aimTouch is not { } touch || Camera.Main is not { } camera)
            return;
        Node.WorldPosition = Field.ClampTarget(camera.PointFromScreen(touch.Position) + offsetFromFinger);
        // The player may have opened the pause menu to cancel the skill.
        if (
            touch.Phase == TouchPhase.Cancelled
            || (touch.HasEnded && GamePlayController.instance is { gameStatus: GameStatus.Pause })
        )
            Node.Active = false;
        else if (touch.HasEnded)
            ShowAoeSkillData();
    }

    /// <summary>
    /// Hides the circle and uses the skill at its position, or on the nearest enemy if the player has only tapped the
    /// button. Called when the player releases the finger.
    /// </summary>
    public void ShowAoeSkillData()
    {
        Node.Active = false;
        var target = Node.WorldPosition;
        if (target.Y > MinTargetY)
            button!.UseAt(target);
        // The finger was released over the button, so the player only tapped it. Aim at the nearest enemy.
        else if (ListEnemyOnRange.instance?.GetNearestEnemy() is { } enemy)
            button!.UseAt(enemy.Node.WorldPosition);
    }
}
