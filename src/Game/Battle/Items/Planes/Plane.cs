namespace Tolvane.QV.Battle;

/// <summary>Flies from below the castle over the field and out at its upper end, and does something on its way.</summary>
public abstract class Plane : Component
{
    protected const float StartY = -14;
    protected const float EndY = 16;

    bool hasActed;

    /// <summary>Where it begins its work.</summary>
    protected abstract float ActionStartY { get; }
    protected abstract void PerformAction();

    protected static Template CreateTemplate(string look, float size, Func<Plane> plane) =>
        new(
            Path.GetFileName(look),
            () =>
                new Node
                {
                    Components = [plane()],
                    Children = [new Shadow(look, size), new Figure(look) { Scale = new(size) }],
                }
        );

    protected static T Spawn<T>(Template template)
        where T : Plane => Pools.Get("IngameItems").Rent(template, new(0, StartY)).GetRequired<T>();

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

    /// <summary>Far below it on the ground, which tells how high it flies.</summary>
    sealed class Shadow : Sprite
    {
        public Shadow(string look, float size)
            : base(Art.Get(look), 2.4f * size)
        {
            Position = new(0.9f, -1.3f);
            Tint = Palette.Ink.MultiplyAlpha(0.25f);
        }
    }
}
