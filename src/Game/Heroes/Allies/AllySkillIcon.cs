namespace Tolvane.QV.Heroes;

/// <summary>
/// The icon over an ally whose skill is ready. The player taps the ally to use the skill, or drags from the ally to a
/// target if the skill can be aimed.
/// </summary>
public sealed class AllySkillIcon(SupportHeroInGameController ally) : Component, IPress, IDrag
{
    const float IconHeight = 2.15f;

    /// <summary>Whether the player has already seen the explanation of the icon.</summary>
    static readonly Stored<bool> hasBeenExplained = Stored.ForPlayer("AllySkill.Known", false);

    /// <summary>The mark at the chosen target. If the skill hits a circle, the mark has the same size.</summary>
    readonly PictureEffect target = CreateMark(ally.CurHero!.skillList[0].GetSkillRange());

    /// <summary>
    /// Adds an icon above <paramref name="ally"/> and returns it. The icon is hidden until the ally's skill is ready.
    /// </summary>
    public static AllySkillIcon AddTo(SupportHeroInGameController ally)
    {
        var icon = new AllySkillIcon(ally);
        ally.Node.Add(
            new Node("SkillReady")
            {
                // Without this, the field behind the ally would receive the touch.
                DrawOrder = 1,
                Active = false,
                Components = [new BoxCollider(1.6f, 2.6f) { Offset = new(0, 1.3f) }, icon],
                Children =
                [
                    new Node
                    {
                        Position = new(0, IconHeight),
                        Children =
                        [
                            new PictureEffect("effects/level-up-rays", 1.7f, "Rays") { Spin = 30, PulsesPerSecond = 1 },
                            new WorldCanvas(
                                new SkillCell(SkillIcons.Get(ally.CurHero!, ally.CurHero!.skillList[0]), 86)
                            ),
                        ],
                    },
                    icon.target,
                ],
            }
        );
        return icon;
    }

    static PictureEffect CreateMark(float radius) =>
        new(radius > 0 ? "effects/strike-circle" : "effects/target-circle", 2)
        {
            UniformScale = radius > 0 ? radius : 1,
            PulsesPerSecond = 1,
            Active = false,
        };

    protected override void OnEnable()
    {
        if (hasBeenExplained.Value || BattleMode.Current.UsesSkillsAutomatically)
            return;
        hasBeenExplained.Value = true;
        MainController.GetInstance().ShowAlertAutoHide("", "ally_tap_skill");
    }

    // A tap that places a barrier or a gas tank passes through the ally.
    protected override void OnFrame() => Get<Collider>()!.Enabled = PlacementPreview.PreviewAwaitingTouch is null;

    bool IPress.ShowsHand => true;

    void IPress.OnClick(Touch touch) => ally.TryUseSkill();

    bool IDrag.AcceptsDrag(Vector2 direction) => ally.CanAimSkill;

    void IDrag.OnDrag(Touch touch, Vector2 movement)
    {
        if (Camera.Main?.PointFromScreen(touch.Position) is not { } finger)
            return;
        target.WorldPosition = Field.ClampTarget(finger);
        // While the finger is still over the ally, the touch counts as a tap.
        target.Active = !Get<Collider>()!.Bounds.Contains(finger);
    }

    void IDrag.OnDragEnd(Touch touch)
    {
        var isAiming = target.Active;
        target.Active = false;
        // Releasing the finger over the castle wall cancels the skill.
        if (isAiming && target.WorldPosition.Y > Field.WallTop && touch.Phase != TouchPhase.Cancelled)
            ally.TryUseSkill(target.WorldPosition);
    }
}
