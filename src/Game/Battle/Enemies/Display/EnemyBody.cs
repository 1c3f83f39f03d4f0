namespace Tolvane.QV.Battle;

/// <summary>
/// The visible part of an enemy: its figure, dust, health bar and status icons. <see cref="Enemy"/> updates it every
/// frame, so its animations stop when that component is disabled.
/// </summary>
public sealed class EnemyBody : Node
{
    const float JoltSeconds = 0.18f;
    const float Squash = 0.11f;

    /// <summary>The maximum time in seconds in which a dead enemy fades out.</summary>
    const double MaxFadeSeconds = 1.4;

    /// <summary>
    /// The minimum time in seconds between two flashes. Without it, an enemy under constant fire would stay white.
    /// </summary>
    const double FlashInterval = 0.5;

    /// <summary>
    /// The fraction of its health that an enemy must lose before its health bar appears. Otherwise a crowd would be
    /// covered by bars.
    /// </summary>
    const float MinVisibleLoss = 0.1f;
    static readonly Color healthyColor = "#6BDB4A";
    static readonly Color woundedColor = "#FFA62B";
    static readonly Color bossColor = "#F0564A";

    readonly FrameSprite dust;

    /// <summary>The puddle under a dead enemy.</summary>
    readonly PictureEffect puddle;
    readonly FieldGauge health;
    readonly StatusEffectView ailments;
    readonly bool isGiant;
    float joltSecondsLeft;
    float squash;
    bool isBoss;
    double nextFlashTime;
    double removalTime;
    double fadeStart = double.PositiveInfinity;

    /// <summary>Creates the body of an enemy.</summary>
    /// <param name="figureName">The name of the figure.</param>
    /// <param name="heightFraction">The height of the enemy as a fraction of the height of its picture.</param>
    public EnemyBody(string figureName, float heightFraction = 1)
        : base("Body")
    {
        isGiant = figureName.StartsWith("bosses/", StringComparison.Ordinal);
        Figure = new(figureName);
        Height = Figure.Bounds.Height * heightFraction;
        Add(
            puddle = new PictureEffect("effects/zombie-splat", isGiant ? 2.6f : 1.2f)
            {
                ScaleRange = (0.2f, 1),
                Scale = new(1, 0.45f),
                Position = new(0, 0.1f),
                Active = false,
            }
        );
        Add(
            dust = new FrameSprite("effects/dust-puff", isGiant ? 1.8f : 0.7f, 0.35f)
            {
                Position = new(0, 0.05f),
                Active = false,
            }
        );
        Add(Figure);
        Add(ailments = new StatusEffectView(Figure, Height));
        Add(
            health = new FieldGauge("Health", isGiant ? bossColor : healthyColor, isGiant ? 2 : 0.75f)
            {
                Position = new(0, Height + 0.2f),
                Active = false,
            }
        );
        _buffController = Add(
            new BuffDebuffIconController { Position = new(isGiant ? -1.3f : -0.55f, Height + 0.2f), Active = false }
        );
        Figure.EventReached += OnFigureEvent;
    }

    public Figure Figure { get; }

    /// <summary>The height of the enemy in world units, if the scale of its node is 1.</summary>
    public float Height { get; }

    /// <summary>The icon that shows an armour buff.</summary>
    public BuffDebuffIconController _buffController { get; }

    /// <summary>Resets the appearance of the body, so that the node of a dead enemy can be reused.</summary>
    public void ResetAppearance()
    {
        joltSecondsLeft = 0;
        removalTime = 0;
        fadeStart = double.PositiveInfinity;
        Alpha = 1;
        Figure.Scale = Vector2.One;
        Figure.HasShadow = true;
        health.Active = dust.Active = puddle.Active = ShowsHealthInHud = false;
        Show(StatusEffect.None);
        SetStunStarsVisible(false);
        _buffController.HideAll();
    }

    /// <summary>Whether the enemy's health is shown at the top of the screen instead of above the enemy.</summary>
    public bool ShowsHealthInHud
    {
        get;
        set
        {
            field = value;
            health.Active &= !value;
        }
    }

    /// <summary>
    /// Updates the health bar above the enemy. <paramref name="healthFraction"/> is the remaining health, from 0 to 1.
    /// A hidden bar appears when a tenth of the health is lost, unless <paramref name="canAppear"/> is false.
    /// </summary>
    public void UpdateHealthBar(float healthFraction, bool canAppear = true)
    {
        health.Active = !ShowsHealthInHud && (health.Active || (canAppear && healthFraction <= 1 - MinVisibleLoss));
        health.FilledFraction = Math.Clamp(healthFraction, 0, 1);
        if (!isGiant)
            health.Color = healthFraction > 0.5f ? healthyColor : woundedColor;
    }

    /// <summary>
    /// Shows that the enemy was hit by squashing its figure for a moment. The figure also flashes white, unless
    /// <paramref name="isAreaHit"/> is true, because many enemies would then flash at once.
    /// </summary>
    public void ShowHit(bool isAreaHit = false)
    {
        if (!isAreaHit && Time.GameSeconds >= nextFlashTime)
        {
            nextFlashTime = Time.GameSeconds + FlashInterval;
            Figure.Flash();
        }
        Figure.PlayOverlay("hit");
        SquashBriefly(Squash);
    }

    /// <summary>
    /// Makes the figure wider and lower by <paramref name="sizeFraction"/> of its size for a moment. If the fraction is
    /// negative, the figure becomes narrower and taller.
    /// </summary>
    void SquashBriefly(float sizeFraction)
    {
        joltSecondsLeft = JoltSeconds;
        squash = sizeFraction;
    }

    /// <summary>
    /// Shows a status effect in place of the previous one. <see cref="StatusEffect.None"/> removes it.
    /// </summary>
    public void Show(StatusEffect effect) => ailments.Show(effect);

    /// <summary>Shows or hides the stars above a stunned enemy. This doesn't stun the enemy.</summary>
    public void SetStunStarsVisible(bool isVisible) => ailments.SetStunStarsVisible(isVisible);

    /// <summary>
    /// Prepares the fade-out of a dead enemy, and hides its health bar and icons. <paramref name="removalDelay"/> is
    /// the time in seconds until the body is removed. If <paramref name="isBoss"/> is true, explosions appear when the
    /// body falls to the ground.
    /// </summary>
    public void PrepareFadeOut(double removalDelay, bool isBoss)
    {
        removalTime = Time.GameSeconds + removalDelay - 0.1;
        this.isBoss = isBoss;
        health.Active = Figure.HasShadow = false;
        Show(StatusEffect.None);
        SetStunStarsVisible(false);
        _buffController.HideAll();
    }

    /// <summary>
    /// Updates the animations of the body, such as the fade-out after death. Called every frame while the enemy is
    /// active.
    /// </summary>
    internal void UpdateAnimations()
    {
        if (joltSecondsLeft > 0)
        {
            joltSecondsLeft = Math.Max(0, joltSecondsLeft - Time.DeltaSeconds);
            var amount = squash * joltSecondsLeft / JoltSeconds;
            Figure.Scale = new(1 + amount, 1 - amount);
        }
        if (Time.GameSeconds > fadeStart)
            Alpha = Math.Max(0, 1 - (float)((Time.GameSeconds - fadeStart) / Math.Max(0.2, removalTime - fadeStart)));
    }

    void OnFigureEvent(string name)
    {
        switch (name)
        {
            case "hit":
                SquashBriefly(-Squash / 2);
                if (isGiant)
                    ShowHeavyStep();
                break;
            case "step" when isGiant:
                ShowDust();
                break;
            case "down" when removalTime > 0 && isBoss:
                ShowBossCollapse();
                break;
            case "down" or "thud":
                ShowHeavyStep();
                break;
            case "fade" when removalTime > 0:
                fadeStart = Math.Max(Time.GameSeconds, removalTime - MaxFadeSeconds);
                break;
        }
    }

    /// <summary>Called when a boss appears on the field. Shows dust and shakes the camera.</summary>
    public void ShowBossArrival()
    {
        ShowDust();
        Camera.Main?.Shake(0.2f, 0.5f);
    }

    /// <summary>Shows dust, a puddle and explosions when a dead boss falls to the ground.</summary>
    void ShowBossCollapse()
    {
        ShowDust();
        puddle.Active = true;
        EnemyEffects.ShowBossDeath(this);
    }

    /// <summary>
    /// Shows dust after a heavy step or a fall. If the enemy is dead, also shows a puddle. If it is a giant, also
    /// shakes the camera.
    /// </summary>
    void ShowHeavyStep()
    {
        ShowDust();
        puddle.Active = removalTime > 0;
        if (isGiant)
            Camera.Main?.Shake(0.08f, 0.25f);
    }

    void ShowDust()
    {
        dust.Active = false;
        dust.Active = true;
    }
}
