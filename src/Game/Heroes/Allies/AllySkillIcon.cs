namespace Tolvane.QV.Heroes;

/// <summary>Shines over an ally whose skill is ready. A tap on the ally uses it; skills that strike a place can be dragged there.</summary>
public sealed class AllySkillIcon(SupportHeroInGameController ally) : Component, IPress, IDrag
{
    const float Height = 2.15f;

    /// <summary>The player has been told what the sign is for.</summary>
    static readonly Stored<bool> hasBeenExplained = Stored.Player("AllySkill.Known", false);

    readonly PictureEffect target = new("effects/target-circle", 2) { PulsesPerSecond = 1, Active = false };

    public static AllySkillIcon AddTo(SupportHeroInGameController ally)
    {
        var sign = new AllySkillIcon(ally);
        ally.Node.Add(
            new Node("SkillReady")
            {
                // Above the field, which also wants the finger.
                DrawOrder = 1,
                Active = false,
                Components = [new BoxCollider(1.6f, 2.6f) { Offset = new(0, 1.3f) }, sign],
                Children =
                [
                    new Node
                    {
                        Position = new(0, Height),
                        Children =
                        [
                            new PictureEffect("effects/level-up-rays", 1.7f, "Rays") { Spin = 30, PulsesPerSecond = 1 },
                            new WorldCanvas(
                                new SkillCell(SkillIcons.Get(ally.CurHero!, ally.CurHero!.skillList[0]), 86)
                            ),
                        ],
                    },
                    sign.target,
                ],
            }
        );
        return sign;
    }

    protected override void OnEnable()
    {
        if (hasBeenExplained.Value || BattleMode.Current.UsesSkillsAutomatically)
            return;
        hasBeenExplained.Value = true;
        MainController.GetInstance().ShowAlertAutoHide("", "ally_tap_skill");
    }

    void IPress.OnClick(Touch touch) => ally.TryUseSkill();

    bool IDrag.AcceptsDrag(Vector2 way) => ally.CanAimSkill;

    void IDrag.OnDragStart(Touch touch) => target.Active = true;

    void IDrag.OnDrag(Touch touch, Vector2 by)
    {
        if (Camera.Main is { } camera)
            target.WorldPosition = camera.PointFromScreen(touch.Position);
    }

    void IDrag.OnDragEnd(Touch touch)
    {
        target.Active = false;
        // Let go on the wall, it is kept.
        if (target.WorldPosition.Y > Field.WallTop)
            ally.TryUseSkill(target.WorldPosition);
    }
}
