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

    /// <summary>The Y coordinate in world units at which the plane starts its action, such as dropping bombs.</summary>
    protected abstract float ActionStartY { get; }

    /// <summary>
    /// Called once during the flight, when the plane reaches <see cref="ActionStartY"/>. Implementations drop the
    /// plane's load.
    /// </summary>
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

    /// <summary>
    /// Returns a plane at the start of its flight. The plane is reused from a pool or created from
    /// <paramref name="template"/>. Call <see cref="Fly"/> to start it.
    /// </summary>
    protected static T Spawn<T>(Template template)
        where T : Plane => Pools.Get("IngameItems").Rent(template, new(0, StartY)).GetRequired<T>();

    /// <summary>
    /// Plays a sound and flies the plane up the field within the given number of <paramref name="seconds"/>, from the X
    /// coordinate <paramref name="startX"/> to <paramref name="endX"/>. Afterwards, the plane is removed from the
    /// field.
    /// </summary>
    protected void Fly(float startX, float endX, float seconds, string soundName)
    {
        hasActed = false;
        Vector2 start = new(startX, StartY);
        Vector2 end = new(endX, EndY);
        Node.WorldPosition = start;
        Node.Rotation = MainHeroIngameController.GetRotationAlong(end - start);
        SoundManager.PlaySound(soundName);
        Node.MoveToWorldPosition(end, seconds).Eased(Ease.Linear).Then(() => Pools.Get("IngameItems").Return(Node));
    }

    protected override void OnFrame()
    {
        if (Node.WorldPosition.Y >= ActionStartY)
            ActNow();
    }

    /// <summary>Performs the plane's action immediately, unless it has already been performed.</summary>
    public void ActNow()
    {
        if (hasActed)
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
