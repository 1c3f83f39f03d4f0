namespace Tolvane.QV.Platform;

/// <summary>
/// Which trigger areas touch, and questions about what lies where. Objects with the same tag ignore each other, so a
/// crowd of enemies or a volley of bullets costs nothing.
/// </summary>
public static partial class Triggers
{
    static readonly List<Collider> all = [];
    static readonly List<(Collider A, Collider B)> met = [];

    internal static void Add(Collider collider)
    {
        collider.Listed = true;
        all.Add(collider);
    }

    internal static void Remove(Collider collider)
    {
        collider.Listed = false;
        all.Remove(collider);
        while (collider.Touching.Count > 0)
            Part(collider, collider.Touching[^1]);
    }

    internal static void Reset()
    {
        foreach (var collider in all)
            collider.Touching.Clear();
        all.Clear();
        met.Clear();
    }

    /// <summary>Tells who began to touch and who stopped. Runs once in a physics step.</summary>
    internal static void Step()
    {
        foreach (var collider in all)
        {
            collider.Now = collider.Shape;
            collider.Reach = collider.Now.Bounds;
        }
        Release();
        Meet();
        foreach (var (a, b) in met)
        {
            if (!a.Listed || !b.Listed)
                continue;
            a.Touching.Add(b);
            b.Touching.Add(a);
            Tell(a, b, entered: true);
            // The first may have taken the other out of the game.
            if (a.Touching.Contains(b))
                Tell(b, a, entered: true);
        }
        met.Clear();
    }

    /// <summary>Ends the touches of those that have moved apart.</summary>
    static void Release()
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (i >= all.Count)
                continue;
            var a = all[i];
            for (var j = a.Touching.Count - 1; j >= 0; j--)
                if (j < a.Touching.Count && !a.Now.Overlaps(a.Touching[j].Now))
                    Part(a, a.Touching[j]);
        }
    }

    /// <summary>Sweeps upwards over the field. The list stays nearly sorted, which insertion sort likes.</summary>
    static void Meet()
    {
        for (var i = 1; i < all.Count; i++)
        {
            var moving = all[i];
            var j = i;
            for (; j > 0 && all[j - 1].Reach.Y > moving.Reach.Y; j--)
                all[j] = all[j - 1];
            all[j] = moving;
        }
        for (var i = 0; i < all.Count; i++)
        {
            var a = all[i];
            var top = a.Reach.Bottom;
            for (var j = i + 1; j < all.Count && all[j].Reach.Y <= top; j++)
            {
                var b = all[j];
                if (
                    a.Reach.X > b.Reach.Right
                    || b.Reach.X > a.Reach.Right
                    || a.Tag == b.Tag
                    || ReferenceEquals(a.Node, b.Node)
                )
                    continue;
                if (a.Now.Overlaps(b.Now) && !a.Touching.Contains(b))
                    met.Add((a, b));
            }
        }
    }

    static void Part(Collider a, Collider b)
    {
        a.Touching.Remove(b);
        b.Touching.Remove(a);
        Tell(a, b, entered: false);
        Tell(b, a, entered: false);
    }

    static void Tell(Collider to, Collider about, bool entered)
    {
        var parts = to.Node.Behaviours;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i].Destroyed)
                continue;
            try
            {
                parts[i].CallTrigger(about, entered);
            }
            catch (Exception e)
            {
                Log.Error($"{parts[i].GetType().Name} on {to.Node.Name}: {e}");
            }
        }
    }
}
