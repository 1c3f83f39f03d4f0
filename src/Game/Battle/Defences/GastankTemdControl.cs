namespace Tolvane.QV.Battle;

/// <summary>A gas tank on its way from the bar to the field, with the reach of its cloud.</summary>
public sealed class GastankTemdControl : FieldGhost
{
    protected override Sprite Picture { get; } = GasTankControl.Picture();
    protected override float AboveFinger => 3;
    protected override float Lowest => -1;

    public SkillGastankControl? skillGastankControl { get; private set; }

    public static Node Template()
    {
        var ghost = new GastankTemdControl();
        return new("GasTankGhost")
        {
            Active = false,
            Components = [ghost],
            Children = [new Stamp("effects/strike-circle", GasTankControl.Radius * 2) { Pulse = 1 }, ghost.Picture],
        };
    }

    public void ShowGasTank(SkillGastankControl skillGastank, bool held)
    {
        skillGastankControl = skillGastank;
        Follow(held);
    }

    protected override void Drop(Vector2 at) => skillGastankControl?.DropGastank(at);
}
