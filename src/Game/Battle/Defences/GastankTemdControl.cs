namespace Tolvane.QV.Battle;

/// <summary>
/// The preview of a gas tank that the player is placing on the field. A circle shows the size of its cloud.
/// </summary>
public sealed class GastankTemdControl : PlacementPreview
{
    protected override Sprite PreviewSprite { get; } = GasTankControl.CreateSprite();
    protected override float FingerOffset => 3;
    protected override float MinY => -1;

    /// <summary>The button of the gas tank that is being placed, or null.</summary>
    public SkillGastankControl? skillGastankControl { get; private set; }

    /// <summary>
    /// Creates the preview for placing gas tanks and returns its node. It is hidden until the player places a gas tank.
    /// </summary>
    public static Node CreateNode()
    {
        var preview = new GastankTemdControl();
        return new("GasTankGhost")
        {
            Active = false,
            Components = [preview],
            Children =
            [
                new PictureEffect("effects/strike-circle", GasTankControl.Radius * 2) { PulsesPerSecond = 1 },
                preview.PreviewSprite,
            ],
        };
    }

    /// <summary>Starts to place a gas tank, or cancels it if the player taps the button again.</summary>
    /// <param name="isHeld">Whether the player still holds the button, to drag the tank onto the field.</param>
    public void ShowGasTank(SkillGastankControl skillGastank, bool isHeld)
    {
        skillGastankControl = skillGastank;
        StartOrCancelPlacing(isHeld);
    }

    protected override void PlaceObject(Vector2 position) => skillGastankControl?.DropGastank(position);
}
