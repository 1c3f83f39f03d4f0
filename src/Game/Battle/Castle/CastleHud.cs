namespace Tolvane.QV.Battle;

/// <summary>The health bar of the castle, and the warning when the castle is hit.</summary>
public sealed class CastleHud : Widget
{
    /// <summary>The rate per second at which the bar approaches its new value.</summary>
    const float GlideRate = 12;
    const float DangerFraction = 0.3f;
    const float RecoveredFraction = 0.6f;

    /// <summary>The health bar, with a value from 0 to 1.</summary>
    public readonly ProgressBar imgHeath = new(1)
    {
        IsAnimated = false,
        Width = 700,
        Color = Style.HealthColor,
        Icon = "noto:castle",
    };

    /// <summary>The label with the castle's current health.</summary>
    public readonly Label lblBlood = new("", Style.Tiny with { Size = 30 }) { IsLiteral = true };

    /// <summary>The label with the castle's full health.</summary>
    public readonly Label lblTotal = new("", Style.Tiny with { Size = 30 }) { IsLiteral = true };
    readonly CastleHitGlow _imgCastleTakeDmg = new();

    /// <summary>Whether the castle's health has fallen below 30 percent and not recovered to 60 percent yet.</summary>
    bool inDanger;

    public CastleHud()
    {
        // Prepare the digits in advance. A character that is drawn for the first time appears late and leaves a gap.
        Art.Prepare("0123456789,/", lblBlood.TextStyle);
        ProgressBar.Prepare(Palette.Red);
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

    /// <summary>
    /// Moves the castle's health bar a step towards the given fraction, from 0 to 1. Call it once per frame.
    /// </summary>
    public void MoveHealthBarTowards(float healthFraction)
    {
        imgHeath.Value += (healthFraction - imgHeath.Value) * Math.Min(1, Time.RealDeltaSeconds * GlideRate);
        inDanger &= healthFraction < RecoveredFraction;
        imgHeath.Color = inDanger ? Palette.Red : Style.HealthColor;
    }

    /// <summary>
    /// Shows a red glow because the castle was hit. If its health has fallen below 30 percent, also plays a warning
    /// sound and turns the health bar red, until the health has recovered to 60 percent.
    /// </summary>
    /// <param name="healthFraction">The castle's health after the hit, from 0 to 1.</param>
    public void ShowHitWarning(float healthFraction)
    {
        _imgCastleTakeDmg.Blink();
        if (inDanger || healthFraction >= DangerFraction)
            return;
        inDanger = true;
        SoundManager.PlaySound("warning");
    }

    /// <summary>Hides the red glow that appears when the castle is hit.</summary>
    public void HideHitWarning() => _imgCastleTakeDmg.StopBlinking();
}
