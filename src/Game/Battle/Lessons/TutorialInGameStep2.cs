namespace Tolvane.QV.Battle;

/// <summary>One thing to try: the rest of the screen is dark, and a hand shows the gesture until the player has made it.</summary>
public sealed class TutorialInGameStep2 : Widget
{
    /// <summary>How long a finger must rest on an enemy to see what it does.</summary>
    const float HeldLongEnough = 1.6f;
    const float ShownLongEnough = 1;

    /// <summary>From the hand's corner to the tip of its finger.</summary>
    static readonly Vector2 fingertip = new(40, 10);
    static readonly Rect crowd = new(100, 320, 880, 900);
    static readonly Rect skill = new(100, 320, 880, 1540);

    readonly string text;
    readonly ChatBox chatBox = new();
    readonly PointingHand hand = new() { Anchor = Vector2.Zero, Active = false };

    public TutorialInGameStep2(
        TutorialController lesson,
        string text,
        Func<TutorialInGameStep2, TutorialController, Component> kind
    )
    {
        Active = false;
        Components = [kind(this, lesson)];
        this.text = text;
    }

    /// <summary>Hold the field to shoot there.</summary>
    public static Component CreateShootingStep(TutorialInGameStep2 panel, TutorialController lesson) =>
        new Shooting(panel, lesson);

    /// <summary>Drag the hero's first skill to the enemies.</summary>
    public static Component CreateSkillStep(TutorialInGameStep2 panel, TutorialController lesson) =>
        new UsingSkill(panel, lesson);

    void Show(Rect bright, Vector2 from, Vector2 to)
    {
        Add(new Spotlight(bright, 110));
        Add(chatBox);
        Add(hand);
        chatBox.ShowText(text, () => ShowGesture(from, to));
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

    /// <summary>Dots along the way of the finger.</summary>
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

    abstract class PracticeStep(TutorialInGameStep2 panel, TutorialController lesson, int number) : Component
    {
        protected TutorialInGameStep2 Panel => panel;
        protected float Age { get; private set; }
        protected abstract bool IsDone();

        protected override void OnEnable() => SetEnemiesWalking(false);

        protected override void OnDisable() => SetEnemiesWalking(true);

        /// <summary>The enemies wait until the player has read what to do.</summary>
        static void SetEnemiesWalking(bool on)
        {
            foreach (var enemy in WaveManager.Current?.listEnemy ?? [])
            {
                enemy._moveObj?.Enabled = on;
                enemy.SetAnimationSpeed(on ? 1 : 0);
            }
        }

        protected override void OnFrame()
        {
            Age += Time.Delta;
            if (!IsDone())
                return;
            panel.Active = false;
            lesson.FinishStep(number);
        }
    }

    /// <summary>Under the finger the one who is farthest away falls before those whom the gun would take first.</summary>
    sealed class Shooting(TutorialInGameStep2 panel, TutorialController lesson) : PracticeStep(panel, lesson, 0)
    {
        MainHeroAuto[] gunners = [];
        Enemy? target;
        float heldSeconds;

        protected override void OnStart()
        {
            gunners = Engine.FindAll<MainHeroAuto>();
            SetAutomatic(false);
            Panel.Show(crowd, default, default);
        }

        protected override bool IsDone()
        {
            if (!target.IsLive())
                target = ListEnemyOnRange
                    .instance?.listEnemy.Where(Targets.IsLive)
                    .MaxBy(static enemy => enemy.Node.WorldPosition.Y - MathF.Abs(enemy.Node.WorldPosition.X));
            if (target is not null)
                Panel.hand.Position = Panel.GetPanelPosition(target) - fingertip;
            // Once somebody was hit, the moment in which he falls is a part of it.
            if (InGameAreaClick.instance is { HeldEnemy: not null } || heldSeconds > 0)
                heldSeconds += Time.Delta;
            return heldSeconds >= HeldLongEnough && Age >= ShownLongEnough;
        }

        protected override void OnDisable()
        {
            base.OnDisable();
            SetAutomatic(true);
        }

        void SetAutomatic(bool on)
        {
            foreach (var gunner in gunners)
                gunner.Enabled = on;
        }
    }

    /// <summary>Where something lies on this panel.</summary>
    Vector2 GetPanelPosition(Enemy enemy) =>
        Camera.Main is { } camera ? FromPixel(Vector2.Transform(enemy.GetCentre(), camera.ScreenTransform)) : default;

    Vector2 GetPanelPosition(Widget widget) => FromPixel(widget.PointToScreen(widget.Size / 2));

    Vector2 FromPixel(Vector2 pixel) =>
        Matrix3x2.Invert(WorldTransform, out var back)
            ? Vector2.Transform(Space!.PointFromScreen(pixel), back)
            : default;

    sealed class UsingSkill(TutorialInGameStep2 panel, TutorialController lesson) : PracticeStep(panel, lesson, 1)
    {
        SkillInGameControl[] buttons = [];

        protected override void OnStart()
        {
            buttons = Engine.FindAll<SkillInGameControl>();
            var first = buttons.FirstOrDefault()?.Node as Widget;
            Panel.Show(
                skill,
                first is null ? default : Panel.GetPanelPosition(first) - fingertip,
                FindCrowdCentre() is { } enemy ? Panel.GetPanelPosition(enemy) - fingertip : new(600, 760)
            );
        }

        /// <summary>Who has most others around him.</summary>
        static Enemy? FindCrowdCentre()
        {
            const float Around = 2;
            var enemies = ListEnemyOnRange.instance?.listEnemy ?? [];
            return enemies.MaxBy(enemy =>
                enemies.Count(other => Vector2.Distance(enemy.Node.WorldPosition, other.Node.WorldPosition) < Around)
            );
        }

        /// <summary>A hero without a skill to use must not keep the player here.</summary>
        protected override bool IsDone() =>
            Age > 0.1f && (buttons.Length == 0 || Array.Exists(buttons, static button => button.isUsedSkill));
    }
}
