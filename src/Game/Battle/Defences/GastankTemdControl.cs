namespace Tolvane.QV.Battle;

/// <summary>A gas tank on its way from the bar to the field, with the reach of its cloud.</summary>
public sealed class GastankTemdControl : PlacementPreview
{
    protected override Sprite Picture { get; } = GasTankControl.CreateSprite();
    protected override float FingerOffset => 3;
    protected override float MinY => -1;

    public SkillGastankControl? skillGastankControl { get; private set; }

    public static Node CreateNode()
    {
        var ghost = new GastankTemdControl();
        return new("GasTankGhost")
        {
            Active = false,
            Components = [ghost],
            Children =
            [
                new PictureEffect("effects/strike-circle", GasTankControl.Radius * 2) { PulsesPerSecond = 1 },
                ghost.Picture,
            ],
        };
    }

    public void ShowGasTank(SkillGastankControl skillGastank, bool held)
    {
        skillGastankControl = skillGastank;
        StartPlacing(held);
    }

    protected override void Drop(Vector2 at) => skillGastankControl?.DropGastank(at);
}
