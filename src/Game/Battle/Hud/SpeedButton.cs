using System.Globalization;

namespace Tolvane.QV.Battle;

/// <summary>
/// The button for the speed of the battle. Each tap selects the next speed. At double speed, the button shows the time
/// left.
/// </summary>
public sealed class SpeedButton : Button
{
    const float LargeTextSize = 44;
    const float SmallTextSize = 36;

    readonly X2SpeedDBAccess doubleSpeed = new();
    string timeLeftText = "";
    int shownSeconds = -1;
    bool glows = UntriedSpeedFeature is not null;

    public SpeedButton()
        : base("×1")
    {
        Width = 106;
        Height = 104;
        TextSize = LargeTextSize;
        Clicked = ChooseNextSpeed;
        Components = [doubleSpeed, new Tooltip(static () => ("speed_up", "battle_speed_des"))];
    }

    /// <summary>
    /// The feature of the first unlocked battle speed that the player hasn't tried yet, or null if there is none.
    /// </summary>
    static Feature? UntriedSpeedFeature =>
        Array.Find(
            (Feature?[])[Feature.SpeedUp, Feature.DoubleSpeed],
            static feature => Features.IsUnlocked(feature!.Value) && !SeenFeatures.IsIntroduced(feature.Value)
        );

    void ChooseNextSpeed()
    {
        while (UntriedSpeedFeature is { } feature)
            SeenFeatures.MarkIntroduced(feature);
        glows = false;
        if (GamePlayController.instance is not { } battle)
            return;
        if (doubleSpeed.isX2Speed || !BattleMode.Current.CanSpeedUp)
        {
            doubleSpeed.X2Action();
            return;
        }
        battle.X2SpeedAction();
        if (!battle.IsFreeSpeedUpOn && doubleSpeed.ShouldOfferDoubleSpeed)
            doubleSpeed.X2Action();
    }

    protected override void Paint(Painter painter)
    {
        var speed =
            doubleSpeed.isX2Speed ? 2
            : GamePlayController.instance is { IsFreeSpeedUpOn: true } battle ? battle.SpeedUpFactor
            : 1;
        var showsTimeLeft = speed == 2 && doubleSpeed is { isX2Speed: true, IsUnlimited: false };
        Text = speed switch
        {
            1 => "×1",
            2 => "×2",
            _ => string.Create(CultureInfo.InvariantCulture, $"×{speed}"),
        };
        TextSize = Text.Length > 2 ? SmallTextSize : LargeTextSize;
        Kind = speed > 1 ? ButtonKind.On : ButtonKind.Secondary;
        Padding = new(4, 4, 4, showsTimeLeft ? 36 : 16);
        if (showsTimeLeft && shownSeconds != doubleSpeed.numbTimeCounter)
        {
            shownSeconds = doubleSpeed.numbTimeCounter;
            timeLeftText = MPHelper.ForMatTimeCounter(doubleSpeed.numbTimeCounter);
        }
        if (glows)
            painter.DrawSelectionRing(
                Area with
                {
                    Height = Size.Y - 8,
                },
                30 + 8 * MathF.Sin((float)(Time.RealSeconds * 5 % Math.Tau))
            );
        base.Paint(painter);
        if (showsTimeLeft)
            painter.DrawAlignedText(
                timeLeftText,
                new(Size.X / 2, Size.Y * 0.68f),
                new(24, Color.White, true),
                0.5f,
                Size.X - 14
            );
    }
}
