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
    const double LongestFade = 1.4;

    /// <summary>Under fire from everybody it must not turn white altogether.</summary>
    const double FlashPause = 0.5;

    /// <summary>A bar shows from this loss on; scratches would hang one over everybody in a crowd.</summary>
    const float Scratch = 0.1f;
    static readonly Color tough = "#6BDB4A";
    static readonly Color weak = "#FFA62B";
    static readonly Color boss = "#F0564A";

    readonly FrameSprite dust;

    /// <summary>What is left on the ground under the fallen.</summary>
    readonly Stamp puddle;
    readonly FieldGauge health;
    readonly Ailments ailments;
    readonly bool isGiant;
    float jolt;
    float squash;
    bool isBoss;
    double flashAt;
    double goneAt;
    double fadesAt = double.PositiveInfinity;

    /// <param name="tall">Height of the drawing as part of its page.</param>
    public EnemyBody(string look, float tall = 1)
        : base("Body")
    {
        isGiant = look.StartsWith("bosses/", StringComparison.Ordinal);
        Figure = new(look);
        Height = Figure.Bounds.Height * tall;
        Add(
            puddle = new Stamp("effects/zombie-splat", isGiant ? 2.6f : 1.2f)
            {
                Grow = (0.2f, 1),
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
        Add(ailments = new Ailments(Figure, Height));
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
        Figure.Event += Hear;
    }

    public Figure Figure { get; }
    public float Height { get; }
    public BuffDebuffIconController _buffController { get; }

    /// <summary>Whole again, for another life.</summary>
    public void Restore()
    {
        jolt = 0;
        goneAt = 0;
        fadesAt = double.PositiveInfinity;
        Alpha = 1;
        Figure.Scale = Vector2.One;
        Figure.HasShadow = true;
        health.Active = dust.Active = puddle.Active = IsInBand = false;
        Show(Condition.None);
        Stars(false);
        _buffController.HideAll();
    }

    /// <summary>Its life is shown above the field instead.</summary>
    public bool IsInBand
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
        health.Active = !IsInBand && (health.Active || first && share <= 1 - Scratch);
        health.Value = Math.Clamp(share, 0, 1);
        if (!isGiant)
            health.Color = share > 0.5f ? tough : weak;
    }

    /// <summary>A blow lands on it: it gives way, and lights up unless the whole crowd is struck.</summary>
    public void TakeHit(bool wide = false)
    {
        if (!wide && Time.Now >= flashAt)
        {
            flashAt = Time.Now + FlashPause;
            Figure.Flash();
        }
        Figure.Overlay("hit");
        Jolt(Squash);
    }

    void Jolt(float strength)
    {
        jolt = JoltSeconds;
        squash = strength;
    }

    public void Show(Condition condition) => ailments.Show(condition);

    public void Stars(bool shown) => ailments.ShowStars(shown);

    /// <param name="seconds">Until it is taken from the field.</param>
    /// <param name="boss">The ground feels it.</param>
    public void Fall(double seconds, bool boss)
    {
        goneAt = Time.Now + seconds - 0.1;
        isBoss = boss;
        health.Active = Figure.HasShadow = false;
        Show(Condition.None);
        Stars(false);
        _buffController.HideAll();
    }

    internal void Advance()
    {
        if (jolt > 0)
        {
            jolt = Math.Max(0, jolt - Time.Delta);
            var by = squash * jolt / JoltSeconds;
            Figure.Scale = new(1 + by, 1 - by);
        }
        if (Time.Now > fadesAt)
            Alpha = Math.Max(0, 1 - (float)((Time.Now - fadesAt) / Math.Max(0.2, goneAt - fadesAt)));
    }

    void Hear(string name)
    {
        switch (name)
        {
            case "hit":
                Jolt(-Squash / 2);
                if (isGiant)
                    Thud();
                break;
            case "step" when isGiant:
                Puff();
                break;
            case "down" when goneAt > 0 && isBoss:
                Collapse();
                break;
            case "down" or "thud":
                Thud();
                break;
            case "fade" when goneAt > 0:
                fadesAt = Math.Max(Time.Now, goneAt - LongestFade);
                break;
        }
    }

    /// <summary>A boss sets foot on the field.</summary>
    public void StepOut()
    {
        Puff();
        Camera.Main?.Shake(0.2f, 0.5f);
    }

    void Collapse()
    {
        Puff();
        puddle.Active = true;
        EnemyEffects.BossDown(this);
    }

    void Thud()
    {
        Puff();
        puddle.Active = goneAt > 0;
        if (isGiant)
            Camera.Main?.Shake(0.08f, 0.25f);
    }

    void Puff()
    {
        dust.Active = false;
        dust.Active = true;
    }
}
