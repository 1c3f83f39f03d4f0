using System.Numerics;

namespace Tolvane.QV.Battle;

/// <summary>The castle's life on the screen, and the red warning when it is hit.</summary>
public sealed class CastleHud : Widget
{
    const float fade = 0.5f;
    static readonly GameColorSetting colors = new();

    public readonly ProgressBar imgHeath = new(1) { Width = 700, Color = Style.Health, Sign = "noto:castle" };
    public readonly Label lblBlood = new("", Style.Tiny with { Size = 30 }) { Literal = true }, lblTotal = new("", Style.Tiny with { Size = 30 }) { Literal = true };
    readonly Fill _imgCastleTakeDmg = new(colors._castleTakeDmgDefaultColor) { Active = false, Margin = new(-2000, -1000) };
    bool warning;

    public CastleHud()
    {
        Add(_imgCastleTakeDmg);
        Add(new Widget { Anchor = Vector2.Zero, Margin = new(190, 1526, 0, 0), Width = 700, Height = 48, Children = [imgHeath, new Row { Gap = 8, Children = [lblBlood, lblTotal] }] });
    }

    /// <summary>Blinks once; hits during the blink don't start it again.</summary>
    public void Warn()
    {
        if (warning) return;
        warning = true;
        _imgCastleTakeDmg.Active = true;
        Blend(colors._castleTakeDmgDefaultColor, colors._castleTakeDmgHitColor, Ease.OutCubic)
            .Then(() => Blend(colors._castleTakeDmgHitColor, colors._castleTakeDmgDefaultColor, Ease.Linear).Then(EndWarning));
    }
    Tween Blend(Color from, Color to, Ease ease) => Tween.Custom(_imgCastleTakeDmg, fade, u => _imgCastleTakeDmg.Color = Color.Mix(from, to, u)).Eased(ease);

    public void EndWarning()
    {
        Tween.Stop(_imgCastleTakeDmg);
        _imgCastleTakeDmg.Active = warning = false;
    }
}
