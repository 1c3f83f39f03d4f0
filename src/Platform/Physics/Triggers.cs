namespace Tolvane.QV.Platform;

/// <summary>
/// Which trigger areas touch, and questions about what lies where. Objects with the same tag ignore each other, so a
/// crowd of enemies or a volley of bullets costs nothing.
/// </summary>
public static partial class Triggers
{
    static readonly List<Collider> all = [];
    static readonly List<(Collider A, Collider B)> newContacts = [];

    internal static void Add(Collider collider)
    {
        collider.IsRegistered = true;
        all.Add(collider);
    }

    internal static void Remove(Collider collider)
    {
        collider.IsRegistered = false;
        all.Remove(collider);
        while (collider.Touching.Count > 0)
            EndContact(collider, collider.Touching[^1]);
    }

    internal static void Reset()
    {
        foreach (var collider in all)
            collider.Touching.Clear();
        all.Clear();
        newContacts.Clear();
    }

    /// <summary>Tells who began to touch and who stopped. Runs once in a physics step.</summary>
    internal static void Step()
    {
        foreach (var collider in all)
        {
            collider.StepShape = collider.Shape;
            collider.StepBounds = collider.StepShape.Bounds;
        }
        EndLostContacts();
        FindContacts();
        foreach (var (a, b) in newContacts)
        {
            if (!a.IsRegistered || !b.IsRegistered)
                continue;
            a.Touching.Add(b);
            b.Touching.Add(a);
            Notify(a, b, entered: true);
            // The first may have taken the other out of the game.
            if (a.Touching.Contains(b))
                Notify(b, a, entered: true);
        }
        newContacts.Clear();
    }

    /// <summary>Ends the touches of those that have moved apart.</summary>
    static void EndLostContacts()
    {
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (i >= all.Count)
                continue;
            var a = all[i];
            for (var j = a.Touching.Count - 1; j >= 0; j--)
                if (j < a.Touching.Count && !a.StepShape.Overlaps(a.Touching[j].StepShape))
                    EndContact(a, a.Touching[j]);
        }
    }

    /// <summary>Sweeps upwards over the field. The list stays nearly sorted, which insertion sort likes.</summary>
    static void FindContacts()
    {
        for (var i = 1; i < all.Count; i++)
        {
            var moving = all[i];
            var j = i;
            for (; j > 0 && all[j - 1].StepBounds.Y > moving.StepBounds.Y; j--)
                all[j] = all[j - 1];
            all[j] = moving;
        }
        for (var i = 0; i < all.Count; i++)
        {
            var a = all[i];
            var top = a.StepBounds.Bottom;
            for (var j = i + 1; j < all.Count && all[j].StepBounds.Y <= top; j++)
            {
                var b = all[j];
                if (
                    a.StepBounds.X > b.StepBounds.Right
                    || b.StepBounds.X > a.StepBounds.Right
                    || a.Tag == b.Tag
                    || ReferenceEquals(a.Node, b.Node)
                )
                    continue;
                if (a.StepShape.Overlaps(b.StepShape) && !a.Touching.Contains(b))
                    newContacts.Add((a, b));
            }
        }
    }

    static void EndContact(Collider a, Collider b)
    {
        a.Touching.Remove(b);
        b.Touching.Remove(a);
        Notify(a, b, entered: false);
        Notify(b, a, entered: false);
    }

    static void Notify(Collider to, Collider about, bool entered)
    {
        var parts = to.Node.AttachedComponents;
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
