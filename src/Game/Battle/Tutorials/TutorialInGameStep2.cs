namespace Tolvane.QV.Battle;

/// <summary>
/// A tutorial step in which the player tries out one action. The rest of the screen is dark, and a hand shows the
/// gesture.
/// </summary>
public sealed class TutorialInGameStep2 : Widget
{
    /// <summary>The time in seconds for which the player must aim at an enemy.</summary>
    const float MinHoldSeconds = 1.6f;
    const float MinShownSeconds = 1;

    /// <summary>The offset from the corner of the hand to the tip of its finger.</summary>
    static readonly Vector2 fingertip = new(40, 10);
    static readonly Rect crowdArea = new(100, 320, 880, 900);
    static readonly Rect skillArea = new(100, 320, 880, 1540);

    readonly string textKey;
    readonly ChatBox chatBox = new();
    readonly PointingHand hand = new() { Anchor = Vector2.Zero, Active = false };

    /// <param name="tutorial">The tutorial to notify when the player has completed the step.</param>
    /// <param name="textKey">The localisation key of the explanation.</param>
    /// <param name="createPractice">Creates the component that checks the player's action.</param>
    public TutorialInGameStep2(
        TutorialController tutorial,
        string textKey,
        Func<TutorialInGameStep2, TutorialController, Component> createPractice
    )
    {
        Active = false;
        Components = [createPractice(this, tutorial)];
        this.textKey = textKey;
    }

    /// <summary>
    /// Returns a component for the tutorial step about shooting by hand. It shows the instructions in
    /// <paramref name="panel"/>, and notifies <paramref name="tutorial"/> when the player has completed the step.
    /// </summary>
    public static Component CreateShootingStep(TutorialInGameStep2 panel, TutorialController tutorial) =>
        new Shooting(panel, tutorial);

    /// <summary>
    /// Returns a component for the tutorial step about using a hero's skill. It shows the instructions in
    /// <paramref name="panel"/>, and notifies <paramref name="tutorial"/> when the player has completed the step.
    /// </summary>
    public static Component CreateSkillStep(TutorialInGameStep2 panel, TutorialController tutorial) =>
        new UsingSkill(panel, tutorial);

    /// <summary>
    /// Shows the explanation and then a hand that moves from <paramref name="start"/> to <paramref name="end"/>. If
    /// both are equal, the hand only taps. The screen is darkened except for <paramref name="brightArea"/>.
    /// </summary>
    void Show(Rect brightArea, Vector2 start, Vector2 end)
    {
        Add(new Spotlight(brightArea, 110));
        Add(chatBox);
        Add(hand);
        chatBox.ShowText(textKey, () => ShowGesture(start, end));
    }

    void ShowGesture(Vector2 from, Vector2 to)
    {
        hand.Position = from;
        hand.Pulses = from == to;
        hand.Active = true;
        if (hand.Pulses)
            return;
        Add(new Trail(from, to));
        hand.MoveToFront();
        Tween
            .Custom(hand, 1.9f, u => hand.Position = Trail.GetPoint(from, to, Math.Clamp(u * 2 - 0.4f, 0, 1)))
            .Eased(Ease.Linear)
            .Looped();
    }

    /// <summary>A dotted line that shows the path of the finger.</summary>
    sealed class Trail(Vector2 from, Vector2 to) : Widget
    {
        const int Dots = 12;
        static readonly Vector2 bend = new(-260, 0);

        public static Vector2 GetPoint(Vector2 from, Vector2 to, float u) =>
            Vector2.Lerp(from, to, u) + bend * (u * (1 - u) * 2);

        protected override void Paint(Painter painter)
        {
            for (var i = 1; i < Dots; i++)
            {
                var dot = Rect.FromCentre(GetPoint(from, to, (float)i / Dots) + fingertip, new(30));
                painter.Fill(dot, Palette.Ink, 15);
                painter.Fill(dot.Expanded(-5), Color.White, 10);
            }
        }
    }

    abstract class PracticeStep(TutorialInGameStep2 panel, TutorialController tutorial, int number) : Component
    {
        protected TutorialInGameStep2 Panel => panel;
        protected float Age { get; private set; }

        /// <summary>Returns whether the player has completed the step.</summary>
        protected abstract bool IsDone();

        protected override void OnEnable() => SetEnemiesWalking(false);

        protected override void OnDisable() => SetEnemiesWalking(true);

        /// <summary>
        /// Lets all enemies on the field walk if <paramref name="isWalking"/> is true, or stops them if it is false.
        /// </summary>
        static void SetEnemiesWalking(bool isWalking)
        {
            foreach (var enemy in WaveManager.Current?.listEnemy ?? [])
            {
                enemy._moveObj?.Enabled = isWalking;
                enemy.SetAnimationSpeed(isWalking ? 1 : 0);
            }
        }

        protected override void OnFrame()
        {
            Age += Time.DeltaSeconds;
            if (!IsDone())
                return;
            panel.Active = false;
            tutorial.FinishStep(number);
        }
    }

    /// <summary>
    /// The step in which the player shoots by hand. The hand points at the farthest enemy, which the hero wouldn't
    /// choose automatically.
    /// </summary>
    sealed class Shooting(TutorialInGameStep2 panel, TutorialController tutorial) : PracticeStep(panel, tutorial, 0)
    {
        MainHeroAuto[] gunners = [];
        Enemy? target;
        float heldSeconds;

        protected override void OnStart()
        {
            gunners = Engine.FindAll<MainHeroAuto>();
            SetAutomatic(false);
            Panel.Show(crowdArea, default, default);
        }

        protected override bool IsDone()
        {
            if (!target.IsValidTarget())
                target = ListEnemyOnRange
                    .instance?.listEnemy.Where(Targets.IsValidTarget)
                    .MaxBy(static enemy => enemy.Node.WorldPosition.Y - MathF.Abs(enemy.Node.WorldPosition.X));
            if (target is not null)
                Panel.hand.Position = Panel.GetPanelPosition(target) - fingertip;
            // The enemy may fall before the time is over, so keep counting after the first hit.
            if (InGameAreaClick.instance is { SelectedEnemy: not null } || heldSeconds > 0)
                heldSeconds += Time.DeltaSeconds;
            return heldSeconds >= MinHoldSeconds && Age >= MinShownSeconds;
        }

        protected override void OnDisable()
        {
            base.OnDisable();
            SetAutomatic(true);
        }

        void SetAutomatic(bool isAutomatic)
        {
            foreach (var gunner in gunners)
                gunner.Enabled = isAutomatic;
        }
    }

    /// <summary>Returns the position at which an enemy is displayed, in the coordinates of this panel.</summary>
    Vector2 GetPanelPosition(Enemy enemy) =>
        Camera.Main is { } camera ? FromPixel(Vector2.Transform(enemy.GetCentre(), camera.ScreenTransform)) : default;

    Vector2 GetPanelPosition(Widget widget) => FromPixel(widget.PointToScreen(widget.Size / 2));

    Vector2 FromPixel(Vector2 pixel) =>
        Matrix3x2.Invert(WorldTransform, out var inverse)
            ? Vector2.Transform(Space!.PointFromScreen(pixel), inverse)
            : default;

    sealed class UsingSkill(TutorialInGameStep2 panel, TutorialController tutorial) : PracticeStep(panel, tutorial, 1)
    {
        SkillInGameControl[] buttons = [];

        protected override void OnStart()
        {
            buttons = Engine.FindAll<SkillInGameControl>();
            var firstButton = buttons.FirstOrDefault()?.Node as Widget;
            Panel.Show(
                skillArea,
                firstButton is null ? default : Panel.GetPanelPosition(firstButton) - fingertip,
                FindMostSurroundedEnemy() is { } enemy ? Panel.GetPanelPosition(enemy) - fingertip : new(600, 760)
            );
        }

        /// <summary>Returns the enemy with the most other enemies nearby, or null if there are no enemies.</summary>
        static Enemy? FindMostSurroundedEnemy()
        {
            const float CrowdRadius = 2;
            var enemies = ListEnemyOnRange.instance?.listEnemy ?? [];
            return enemies.MaxBy(enemy =>
                enemies.Count(other =>
                    Vector2.Distance(enemy.Node.WorldPosition, other.Node.WorldPosition) < CrowdRadius
                )
            );
        }

        /// <summary>
        /// Returns whether a skill was used. Also returns true if no hero has a skill, so that the player isn't stuck.
        /// </summary>
        protected override bool IsDone() =>
            Age > 0.1f && (buttons.Length == 0 || Array.Exists(buttons, static button => button.isUsedSkill));
    }
}
