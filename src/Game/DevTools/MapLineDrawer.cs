using System.Globalization;

namespace Tolvane.QV.DevTools;

/// <summary>
/// A tool for drawing the routes of a map. The route consists of curves whose points can be dragged. Each curve has an
/// anchor and a control point at either end, and neighbouring curves share an anchor.
/// </summary>
public sealed class MapLineDrawer : Widget
{
    const int MaxPoints = 16384;
    const int MaxLines = 65534;
    static readonly Color lineColor = Color.White;
    static readonly Color dotColor = "#FFD84A";
    static readonly Color controlColor = "#00BF1A99";

    readonly List<Vector2> points = [new(270, 480), new(135, 960), new(810, 1440), new(945, 960)];
    readonly Label pointList = new("", Style.Tiny) { Align = 0, Active = false };
    int segments = 60;
    bool dotted;

    public MapLineDrawer()
    {
        for (var i = 0; i < 4; i++)
            AddHandle(i);
        Add(
            new Column
            {
                Gap = 12,
                CrossAlign = 0,
                Anchor = new(0, 0),
                Margin = new(24),
                Width = 420,
                Children =
                [
                    new Button("Add Point") { Clicked = AddPoint },
                    new Slider(60, segments)
                    {
                        Min = 3,
                        WholeNumbersOnly = true,
                        Changed = value => ChangeSegments((int)value),
                    },
                    new Row
                    {
                        Gap = 12,
                        Children =
                        [
                            new Toggle { Changed = on => dotted = on },
                            new Label("Dotted line", Style.OnPicture),
                        ],
                    },
                    new Button("List points") { Clicked = ListPoints },
                    pointList,
                ],
            }
        );
    }

    /// <summary>
    /// The points that define the curves of the route. Each curve has four: its start, the control point of the start,
    /// its end and the control point of the end.
    /// </summary>
    public IReadOnlyList<Vector2> Points => points;
    int CurveCount => points.Count / 4;

    /// <summary>
    /// Adds a curve at the end of the route. It continues in the same direction, or turns back if it would leave the
    /// page.
    /// </summary>
    public void AddPoint()
    {
        if (CurveCount * (segments + 1) + points.Count + segments + 4 >= MaxPoints)
            return;
        var i = points.Count;
        var anchor = points[i - 2];
        var control = points[i - 1];
        var step = (anchor - points[i - 4]) * 0.25f;
        if (!new Rect(0, 0, Screen.DesignWidth, Screen.DesignHeight).Contains(anchor + step))
            step = -step;
        points.AddRange([anchor, 2 * anchor - control, anchor + step, control + step]);
        for (var index = i + 1; index < i + 4; index++)
            AddHandle(index);
    }

    /// <summary>
    /// Sets the number of straight lines that make up each curve. Ignored if the total would be too large.
    /// </summary>
    public void ChangeSegments(int count)
    {
        if (count * CurveCount * 4 <= MaxLines)
            segments = count;
    }

    /// <summary>Moves a point. The control points next to an anchor move with it.</summary>
    /// <param name="index">The index of the point in <see cref="Points"/>.</param>
    /// <param name="position">The new position.</param>
    public void UpdateLine(int index, Vector2 position)
    {
        var offset = position - points[index];
        points[index] = position;
        if (index % 2 == 1)
            return;
        points[index + 1] += offset;
        if (index == 0 || index >= points.Count - 2)
            return;
        points[index + 2] = position;
        points[index + 3] += offset;
    }

    void AddHandle(int index) =>
        Add(
            new Handle(index)
            {
                Anchor = default(Vector2),
                Margin = new(-28, -28, 0, 0),
                Components =
                [
                    new Drag
                    {
                        Moved = (_, offset) => UpdateLine(index, points[index] + offset / Screen.PixelsPerUnit),
                    },
                ],
            }
        );

    void ListPoints()
    {
        pointList.Active = !pointList.Active;
        pointList.Text = string.Join(
            '\n',
            points.Select(
                (point, i) =>
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{(i % 2 == 0 ? "Anchor" : "Control")} {i / 2}: ({(int)point.X}, {(int)point.Y})"
                    )
            )
        );
    }

    /// <summary>
    /// Returns points along a curve of the route, from its start to its end. <paramref name="curveIndex"/> is the
    /// position of the curve in the route, from 0.
    /// </summary>
    Vector2[] GetCurvePoints(int curveIndex)
    {
        var a = points[curveIndex * 4];
        var b = points[curveIndex * 4 + 1];
        var d = points[curveIndex * 4 + 2];
        var c = points[curveIndex * 4 + 3];
        return
        [
            .. Enumerable
                .Range(0, segments + 1)
                .Select(i => (float)i / segments)
                .Select(t =>
                    a * (1 - t) * (1 - t) * (1 - t)
                    + b * 3 * t * (1 - t) * (1 - t)
                    + c * 3 * t * t * (1 - t)
                    + d * t * t * t
                ),
        ];
    }

    protected override void Paint(Painter painter)
    {
        for (var i = 0; i < points.Count; i += 2)
            painter.DrawMesh(null, LineSmoother.CreateLineMesh([points[i], points[i + 1]], 3, controlColor));
        for (var curveIndex = 0; curveIndex < CurveCount; curveIndex++)
        {
            var curve = GetCurvePoints(curveIndex);
            if (!dotted)
                painter.DrawMesh(null, LineSmoother.CreateLineMesh(curve, 8, lineColor));
            else
                foreach (var point in curve)
                    painter.Fill(Rect.FromCentre(point, new(12)), dotColor, 6);
        }
    }

    /// <summary>A point that can be dragged.</summary>
    sealed class Handle(int index) : Widget
    {
        protected override Vector2 Measure(Vector2 availableSize) => new(56);

        protected override void Paint(Painter painter)
        {
            Position = ((MapLineDrawer)Parent!).points[index];
            painter.Fill(Area, index % 2 == 0 ? Palette.Fire : Palette.Green, 28);
        }
    }
}
