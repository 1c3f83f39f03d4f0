namespace Tolvane.QV.Battle;

/// <summary>A line of letters in the world, centred on its position.</summary>
public sealed class FieldText : Node
{
    float width;

    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Measure();
        }
    } = "";
    public Lettering Look
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Measure();
        }
    } = Lettering.Inked(36, Color.White);

    /// <summary>In world units.</summary>
    public Vector2 Size => new Vector2(width, Look.Size) * Field.Unit;

    void Measure() => width = Font.Width(Text, Look.Size);

    protected override void Paint(Painter painter)
    {
        // The world counts upwards, letters downwards.
        painter.Place = Matrix3x2.CreateScale(Field.Unit, -Field.Unit) * painter.Place;
        painter.Text(Text, new(-width / 2, Look.Size * Font.CapHeight / 2), Look);
    }
}
