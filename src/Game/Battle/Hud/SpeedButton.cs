using System.Globalization;

namespace Tolvane.QV.Battle;

/// <summary>
/// The button for the speed of the battle. Each tap selects the next speed. At double speed, the button shows the time
/// left.
/// </summary>
public sealed class SpeedButton : Button
{
    const float Large = 44;
    const float Small = 36;

    readonly X2SpeedDBAccess store = new();
    string left = "";
    int shown = -1;
    bool glows = UntriedFeature is not null;

    public SpeedButton()
        : base("×1")
    {
        Width = 106;
        Height = 104;
        TextSize = Large;
        Clicked = ChooseNextSpeed;
        Components = [store, new Tooltip(static () => ("speed_up", "battle_speed_des"))];
    }

    /// <summary>
    /// The first unlocked speed that the player hasn't tried yet, or null. If there is one, the button glows.
    /// </summary>
    static Feature? UntriedFeature =>
        Array.Find(
            (Feature?[])[Feature.SpeedUp, Feature.DoubleSpeed],
            static feature => Features.IsUnlocked(feature!.Value) && !SeenFeatures.IsIntroduced(feature.Value)
        );

    void ChooseNextSpeed()
    {
        while (UntriedFeature is { } feature)
            SeenFeatures.MarkIntroduced(feature);
        glows = false;
        if (GamePlayController.instance is not { } battle)
            return;
        if (store.isX2Speed)
        {
            store.X2Action();
            return;
        }
        battle.X2SpeedAction();
        if (!battle.IsSpedUp && store.IsNextSpeed)
            store.X2Action();
    }

    protected override void Paint(Painter painter)
    {
        var speed =
            store.isX2Speed ? 2
            : GamePlayController.instance is { IsSpedUp: true } battle ? battle.SpeedUpFactor
            : 1;
        var counts = speed == 2 && store is { isX2Speed: true, IsUnlimited: false };
        Text = speed switch
        {
            1 => "×1",
            2 => "×2",
            _ => string.Create(CultureInfo.InvariantCulture, $"×{speed}"),
        };
        TextSize = Text.Length > 2 ? Small : Large;
        Kind = speed > 1 ? ButtonKind.On : ButtonKind.Secondary;
        Padding = new(4, 4, 4, counts ? 36 : 16);
        if (counts && shown != store.numbTimeCounter)
        {
            shown = store.numbTimeCounter;
            left = MPHelper.ForMatTimeCounter(store.numbTimeCounter);
        }
        if (glows)
            painter.DrawSelectionRing(
                Area with
                {
                    Height = Size.Y - 8,
                },
                30 + 8 * MathF.Sin((float)(Time.RealNow * 5 % Math.Tau))
            );
        base.Paint(painter);
        if (counts)
            painter.Write(left, new(Size.X / 2, Size.Y * 0.68f), new(24, Color.White, true), 0.5f, Size.X - 14);
    }
}
