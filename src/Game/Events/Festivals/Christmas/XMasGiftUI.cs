namespace Tolvane.QV.Events;

/// <summary>
/// A gift on the Christmas tree. It is grey while locked, glows while it can be claimed, and has a tick afterwards.
/// </summary>
sealed class XMasGiftUI : Pressable
{
    const float Side = 116;
    const float RaysSize = 260;

    readonly int curGift;
    readonly Image picture = new("noto:wrapped-gift", Side) { Anchor = new(0.5f, 0.5f), BlocksTouches = false };
    readonly Widget rays = new()
    {
        Width = RaysSize,
        Height = RaysSize,
        Anchor = new(0.5f, 0.5f),
        Margin = new((Side - RaysSize) / 2),
        IsTouchable = false,
        Children = [new Rays("#FFF3A0D0")],
    };
    readonly CheckMark claimObj = new(28) { Anchor = new(1, 0.9f) };

    public XMasGiftUI(int gift)
    {
        curGift = gift;
        Width = Side;
        Height = Side;
        Position = new(-Side / 2, -Side / 2);
        foreach (var part in (Widget[])[rays, picture, claimObj])
            Add(part);
    }

    /// <summary>Updates the look of the gift.</summary>
    /// <param name="selectedGift">The index of the selected gift.</param>
    public void ReloadData(int selectedGift)
    {
        var ready = XMasEventManager.IsReady(curGift);
        var claimed = XMasEventManager.IsClaimed(curGift);
        rays.Active = ready;
        claimObj.Active = claimed;
        picture.Tint = ready || claimed ? Color.White : "#736C92";
        picture.UniformScale = curGift == selectedGift ? 1.15f : 1;
    }

    protected override void PaintOver(Painter painter)
    {
        base.PaintOver(painter);
        if (claimObj.Active)
            return;
        painter.DrawBubble(
            MPHelper.FormatWhole(XMasEventManager.numbDeerValue[curGift]),
            new(Side / 2, Side + 4),
            rays.Active ? Palette.Green : Style.DarkIndigo,
            26
        );
    }
}

/// <summary>Coloured lamps on the Christmas tree that light up in turn.</summary>
sealed class TreeLights : Widget
{
    static readonly (float X, float Y)[] lamps =
    [
        (300, 200),
        (420, 172),
        (250, 420),
        (370, 396),
        (480, 440),
        (180, 640),
        (310, 610),
        (430, 660),
        (540, 622),
    ];
    static readonly Color[] colors = ["#FFE27A", "#FF8A8A", "#8AE0FF"];

    protected override Vector2 Measure(Vector2 availableSize) => new(720, 800);

    protected override void Paint(Painter painter)
    {
        for (var i = 0; i < lamps.Length; i++)
        {
            var shine = 0.5f + 0.5f * MathF.Sin((float)(Time.RealSeconds * 3 % Math.Tau) + i * 2);
            Vector2 at = new(lamps[i].X, lamps[i].Y);
            painter.FillCircle(at, 34, colors[i % colors.Length].MultiplyAlpha(0.35f * shine));
            painter.FillCircle(at, 15, colors[i % colors.Length].MultiplyAlpha(0.4f + 0.6f * shine));
        }
    }
}
