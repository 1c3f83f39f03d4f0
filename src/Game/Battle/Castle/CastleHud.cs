namespace Tolvane.QV.Battle;

/// <summary>The castle's life on the screen, and the red warning when it is hit.</summary>
public sealed class CastleHud : Widget
{
    /// <summary>Part of the way that the bar goes in a second.</summary>
    const float Glide = 12;
    const float Danger = 0.3f;
    const float Recovered = 0.6f;

    public readonly ProgressBar imgHeath = new(1)
    {
        IsAnimated = false,
        Width = 700,
        Color = Style.Health,
        Icon = "noto:castle",
    };
    public readonly Label lblBlood = new("", Style.Tiny with { Size = 30 }) { Literal = true };
    public readonly Label lblTotal = new("", Style.Tiny with { Size = 30 }) { Literal = true };
    readonly CastleHitGlow _imgCastleTakeDmg = new();
    bool inDanger;

    public CastleHud()
    {
        // A digit that is drawn for the first time comes a moment late, and leaves a gap.
        Art.Prepare("0123456789,/", lblBlood.TextStyle);
        Add(_imgCastleTakeDmg);
        Add(
            new Widget
            {
                Anchor = Vector2.Zero,
                Margin = new(190, 1526, 0, 0),
                Width = 700,
                Height = 48,
                Children = [imgHeath, new Row { Gap = 8, Children = [lblBlood, lblTotal] }],
            }
        );
    }

    /// <summary>The bar glides to its new value.</summary>
    public void GlideTo(float share) =>
        imgHeath.Value += (share - imgHeath.Value) * Math.Min(1, Time.RealDelta * Glide);

    /// <summary>The castle was hit. When little is left of it, that is heard: once, and again only after it had recovered.</summary>
    public void ShowHitWarning()
    {
        _imgCastleTakeDmg.Blink();
        var was = inDanger;
        inDanger = imgHeath.Value < (was ? Recovered : Danger);
        if (inDanger && !was)
            SoundManager.PlaySound("warning");
    }

    public void EndWarning() => _imgCastleTakeDmg.StopBlinking();
}
