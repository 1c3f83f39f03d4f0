namespace Tolvane.QV.Battle;

/// <summary>
/// What is seen of an enemy: its figure and how it takes blows, the dust under its feet and the signs over its head.
/// It stands still when its enemy does, so nothing here counts time by itself.
/// </summary>
public sealed class EnemyBody : Node
{
    const float JoltSeconds = 0.18f;
    const float Squash = 0.11f;

    /// <summary>Seconds that the fallen take to fade at most.</summary>
    const double MaxFadeSeconds = 1.4;

    /// <summary>Under fire from everybody it must not turn white altogether.</summary>
    const double FlashPause = 0.5;

    /// <summary>A bar shows from this loss on; scratches would hang one over everybody in a crowd.</summary>
    const float Scratch = 0.1f;
    static readonly Color tough = "#6BDB4A";
    static readonly Color weak = "#FFA62B";
    static readonly Color boss = "#F0564A";

    readonly FrameSprite dust;

    /// <summary>What is left on the ground under the fallen.</summary>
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

    /// <param name="tall">Height of the drawing as part of its page.</param>
    public EnemyBody(string look, float tall = 1)
        : base("Body")
    {
        isGiant = look.StartsWith("bosses/", StringComparison.Ordinal);
        Figure = new(look);
        Height = Figure.Bounds.Height * tall;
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
            health = new FieldGauge("Health", isGiant ? boss : tough, isGiant ? 2 : 0.75f)
            {
                Position = new(0, Height + 0.2f),
                Active = false,
            }
        );
        _buffController = Add(
            new BuffDebuffIconController { Position = new(isGiant ? -1.3f : -0.55f, Height + 0.2f), Active = false }
        );
        Figure.Event += OnFigureEvent;
    }

    public Figure Figure { get; }
    public float Height { get; }
    public BuffDebuffIconController _buffController { get; }

    /// <summary>Whole again, for another life.</summary>
    public void Restore()
    {
        joltSecondsLeft = 0;
        removalTime = 0;
        fadeStart = double.PositiveInfinity;
        Alpha = 1;
        Figure.Scale = Vector2.One;
        Figure.HasShadow = true;
        health.Active = dust.Active = puddle.Active = ShowsHealthInHud = false;
        Show(StatusEffect.None);
        ShowStars(false);
        _buffController.HideAll();
    }

    /// <summary>Its life is shown above the field instead.</summary>
    public bool ShowsHealthInHud
    {
        get;
        set
        {
            field = value;
            health.Active &= !value;
        }
    }

    /// <summary>The bar shows from the first real wound on.</summary>
    public void ShowHealth(float share, bool first = true)
    {
        health.Active = !ShowsHealthInHud && (health.Active || first && share <= 1 - Scratch);
        health.Value = Math.Clamp(share, 0, 1);
        if (!isGiant)
            health.Color = share > 0.5f ? tough : weak;
    }

    /// <summary>A blow lands on it: it gives way, and lights up unless the whole crowd is struck.</summary>
    public void ShowHit(bool wide = false)
    {
        if (!wide && Time.Now >= nextFlashTime)
        {
            nextFlashTime = Time.Now + FlashPause;
            Figure.Flash();
        }
        Figure.PlayOverlay("hit");
        Jolt(Squash);
    }

    void Jolt(float strength)
    {
        joltSecondsLeft = JoltSeconds;
        squash = strength;
    }

    public void Show(StatusEffect condition) => ailments.Show(condition);

    public void ShowStars(bool shown) => ailments.ShowStars(shown);

    /// <param name="seconds">Until it is taken from the field.</param>
    /// <param name="boss">The ground feels it.</param>
    public void ShowDeath(double seconds, bool boss)
    {
        removalTime = Time.Now + seconds - 0.1;
        isBoss = boss;
        health.Active = Figure.HasShadow = false;
        Show(StatusEffect.None);
        ShowStars(false);
        _buffController.HideAll();
    }

    internal void Advance()
    {
        if (joltSecondsLeft > 0)
        {
            joltSecondsLeft = Math.Max(0, joltSecondsLeft - Time.Delta);
            var by = squash * joltSecondsLeft / JoltSeconds;
            Figure.Scale = new(1 + by, 1 - by);
        }
        if (Time.Now > fadeStart)
            Alpha = Math.Max(0, 1 - (float)((Time.Now - fadeStart) / Math.Max(0.2, removalTime - fadeStart)));
    }

    void OnFigureEvent(string name)
    {
        switch (name)
        {
            case "hit":
                Jolt(-Squash / 2);
                if (isGiant)
                    Thud();
                break;
            case "step" when isGiant:
                ShowDust();
                break;
            case "down" when removalTime > 0 && isBoss:
                Collapse();
                break;
            case "down" or "thud":
                Thud();
                break;
            case "fade" when removalTime > 0:
                fadeStart = Math.Max(Time.Now, removalTime - MaxFadeSeconds);
                break;
        }
    }

    /// <summary>A boss sets foot on the field.</summary>
    public void ShowBossArrival()
    {
        ShowDust();
        Camera.Main?.Shake(0.2f, 0.5f);
    }

    void Collapse()
    {
        ShowDust();
        puddle.Active = true;
        EnemyEffects.ShowBossDeath(this);
    }

    void Thud()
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
