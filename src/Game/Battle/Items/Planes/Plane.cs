namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of planes. A plane flies from below the castle to the upper end of the field and performs an action
/// on the way.
/// </summary>
public abstract class Plane : Component
{
    protected const float StartY = -14;
    protected const float EndY = 16;

    bool hasActed;

    /// <summary>The Y coordinate on the field at which the plane performs its action.</summary>
    protected abstract float ActionStartY { get; }

    /// <summary>Called once, when the plane reaches <see cref="ActionStartY"/>.</summary>
    protected abstract void PerformAction();

    protected static Template CreateTemplate(string figureName, float size, Func<Plane> plane) =>
        new(
            Path.GetFileName(figureName),
            () =>
                new Node
                {
                    Components = [plane()],
                    Children = [new Shadow(figureName, size), new Figure(figureName) { Scale = new(size) }],
                }
        );

    /// <summary>Takes a plane from the pool. Call <see cref="Fly"/> to start it.</summary>
    protected static T Spawn<T>(Template template)
        where T : Plane => Pools.Get("IngameItems").Rent(template, new(0, StartY)).GetRequired<T>();

    /// <summary>Starts the flight.</summary>
    /// <param name="fromX">The X coordinate at the start.</param>
    /// <param name="toX">The X coordinate at the end.</param>
    /// <param name="seconds">The duration of the flight in seconds.</param>
    /// <param name="cue">The sound of the plane.</param>
    protected void Fly(float fromX, float toX, float seconds, string cue)
    {
        hasActed = false;
        Vector2 from = new(fromX, StartY);
        Vector2 to = new(toX, EndY);
        Node.WorldPosition = from;
        Node.Rotation = MainHeroIngameController.GetRotationAlong(to - from);
        SoundManager.PlaySound(cue);
        Node.MoveToWorldPosition(to, seconds).Eased(Ease.Linear).Then(() => Pools.Get("IngameItems").Return(Node));
    }

    protected override void OnFrame()
    {
        if (hasActed || Node.WorldPosition.Y < ActionStartY)
            return;
        hasActed = true;
        PerformAction();
    }

    /// <summary>
    /// The shadow of the plane on the ground. Its distance from the plane shows the height of the flight.
    /// </summary>
    sealed class Shadow : Sprite
    {
        public Shadow(string figureName, float size)
            : base(Art.Get(figureName), 2.4f * size)
        {
            Position = new(0.9f, -1.3f);
            Tint = Palette.Ink.MultiplyAlpha(0.25f);
        }
    }
}
