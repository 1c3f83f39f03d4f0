namespace Tolvane.QV.Frame;

/// <summary>The two wings of the castle gate. They are wide enough for any window.</summary>
sealed class Gate : Widget
{
    /// <summary>
    /// The distance between the middle of the screen and the inner edge of each wing of the gate. 0 closes the gate.
    /// </summary>
    public float Gap { get; set; }

    protected override void Paint(Painter painter)
    {
        var picture = Art.Get("ui/gate");
        var size = picture.Size * Math.Max(1, Size.Y / picture.Size.Y);
        var centre = Area.Centre;
        var left = Area.Centre.X - Screen.SizeInUnits.X / 2;
        var transform = painter.Transform;
        for (var x = centre.X - Gap; x > left; x -= size.X)
        {
            var wing = new Rect(x - size.X, 0, size.X, size.Y);
            painter.Draw(picture, wing, Color.White);
            painter.Transform = Matrix3x2.CreateScale(-1, 1, centre) * transform;
            painter.Draw(picture, wing, Color.White);
            painter.Transform = transform;
        }
    }
}
