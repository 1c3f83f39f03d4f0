namespace Tolvane.QV.Battle;

/// <summary>Flies from below the castle over the field and out at its upper end, and does something on its way.</summary>
public abstract class Plane : Component
{
    protected const float StartY = -14;
    protected const float EndY = 16;

    bool begun;

    /// <summary>Where it begins its work.</summary>
    protected abstract float WorksFrom { get; }
    protected abstract void Work();

    protected static Template Of(string look, float size, Func<Plane> plane) =>
        new(
            Path.GetFileName(look),
            () =>
                new Node
                {
                    Components = [plane()],
                    Children = [new Shadow(look, size), new Figure(look) { Scale = new(size) }],
                }
        );

    protected static T Call<T>(Template template)
        where T : Plane => Pools.Get("IngameItems").Take(template, new(0, StartY)).Need<T>();

    protected void Fly(float fromX, float toX, float seconds, string cue)
    {
        begun = false;
        Vector2 from = new(fromX, StartY);
        Vector2 to = new(toX, EndY);
        Node.WorldPosition = from;
        Node.Rotation = MainHeroIngameController.TurnOf(to - from);
        SoundManager.PlaySound(cue);
        Node.FlyTo(to, seconds).Eased(Ease.Linear).Then(() => Pools.Get("IngameItems").Return(Node));
    }

    protected override void OnFrame()
    {
        if (begun || Node.WorldPosition.Y < WorksFrom)
            return;
        begun = true;
        Work();
    }

    /// <summary>Far below it on the ground, which tells how high it flies.</summary>
    sealed class Shadow : Sprite
    {
        public Shadow(string look, float size)
            : base(Art.Get(look), 2.4f * size)
        {
            Position = new(0.9f, -1.3f);
            Tint = Palette.Ink.Fade(0.25f);
        }
    }
}
