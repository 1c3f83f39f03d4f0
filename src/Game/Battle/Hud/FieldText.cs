namespace Tolvane.QV.Battle;

/// <summary>A line of text on the battlefield, centred on its position.</summary>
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
    public LetterStyle LetterStyle
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Measure();
        }
    } = LetterStyle.Outlined(36, Color.White);

    /// <summary>The width and height of the text in world units.</summary>
    public Vector2 Size => new Vector2(width, LetterStyle.Size) * Field.InterfaceUnit;

    void Measure() => width = Font.MeasureWidth(Text, LetterStyle.Size);

    protected override void Paint(Painter painter)
    {
        // In the world, the y-axis points up. For text, it points down.
        painter.Transform = Matrix3x2.CreateScale(Field.InterfaceUnit, -Field.InterfaceUnit) * painter.Transform;
        painter.DrawText(Text, new(-width / 2, LetterStyle.Size * Font.CapHeight / 2), LetterStyle);
    }
}
