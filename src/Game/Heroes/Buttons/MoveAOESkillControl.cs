namespace Tolvane.QV.Heroes;

/// <summary>The red circle that a dragging finger moves over the field; the skill strikes where it is let go. It counts whom it would meet.</summary>
public sealed class MoveAOESkillControl : Component
{
    /// <summary>The circle lies beside the finger, to be seen.</summary>
    static readonly Vector2 besideFinger = new(-1, 2);
    const float Lowest = -2, LargestCircle = 4;

    readonly Stamp circle = new("effects/strike-circle", 2) { Pulse = 0.5f };
    readonly FieldText count = new();
    readonly List<Collider> inside = [];
    SkillInGameControl? button;
    bool isUsedSkill;
    int counted;

    protected override void OnCreate()
    {
        Node.Add(circle);
        Node.Add(count);
    }

    public void SetAoeSkillData(SkillModel skill, SkillInGameControl skillInGameControl)
    {
        (button, isUsedSkill, counted) = (skillInGameControl, true, 0);
        circle.Zoom = Math.Clamp(skill.atkRange, 1, LargestCircle);
        // A skill that flies on its way strikes no circle.
        (count.Active, count.Text, count.Position) = (skill.atkRange > 0, "", new(0, circle.Zoom * 0.75f));
        Node.Position = new(0, 3);
        Node.Active = true;
    }

    protected override void OnFrame()
    {
        if (!isUsedSkill || Input.Touches.Count == 0 || Camera.Main is not { } camera) return;
        var touch = Input.Touches[0];
        Node.WorldPosition = camera.FromScreen(touch.At) + besideFinger;
        if (touch.Over) ShowAoeSkillData();
        else if (count.Active) Count();
    }

    void Count()
    {
        var met = Triggers.Circle(Node.WorldPosition, circle.Zoom, "Enemy", inside).Count(static touched => touched.Get<ITarget>() is not null);
        if (met == counted) return;
        counted = met;
        count.Look = Lettering.Inked(56, met >= AimedStrike.Crowd ? Palette.TitleGold : Color.White);
        count.Text = met > 0 ? AimedStrike.Written(met) : "";
    }

    public void ShowAoeSkillData()
    {
        (isUsedSkill, Node.Active) = (false, false);
        var target = Node.WorldPosition;
        if (target.Y > Lowest) button!.Release(target);
        // A mere tap on the button leaves the aiming to the hero.
        else if (ListEnemyOnRange.instance?.GetNearestEnemy() is { } enemy) button!.Release(enemy.Node.WorldPosition);
    }
}
