namespace Tolvane.QV.Platform;

/// <summary>
/// Detects which colliders touch each other, and finds colliders in an area. Colliders of nodes with the same
/// <see cref="Node.Tag"/> ignore each other, which saves time when there are many enemies or bullets.
/// </summary>
public static partial class Triggers
{
    static readonly List<Collider> colliders = [];
    static readonly List<(Collider A, Collider B)> newContacts = [];

    internal static void Add(Collider collider)
    {
        collider.IsRegistered = true;
        colliders.Add(collider);
    }

    internal static void Remove(Collider collider)
    {
        collider.IsRegistered = false;
        colliders.Remove(collider);
        while (collider.Touching.Count > 0)
            EndContact(collider, collider.Touching[^1]);
    }

    internal static void Reset()
    {
        foreach (var collider in colliders)
            collider.Touching.Clear();
        colliders.Clear();
        newContacts.Clear();
    }

    /// <summary>
    /// Finds the colliders that have started or stopped touching each other, and notifies the components of their
    /// nodes. Called once per physics step.
    /// </summary>
    internal static void Step()
    {
        foreach (var collider in colliders)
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
            // The components of the first object may have removed the second one.
            if (a.Touching.Contains(b))
                Notify(b, a, entered: true);
        }
        newContacts.Clear();
    }

    /// <summary>
    /// Ends the contacts between colliders that no longer touch each other, and notifies the components of their nodes.
    /// </summary>
    static void EndLostContacts()
    {
        for (var i = colliders.Count - 1; i >= 0; i--)
        {
            if (i >= colliders.Count)
                continue;
            var a = colliders[i];
            for (var j = a.Touching.Count - 1; j >= 0; j--)
                if (j < a.Touching.Count && !a.StepShape.Overlaps(a.Touching[j].StepShape))
                    EndContact(a, a.Touching[j]);
        }
    }

    /// <summary>
    /// Finds the pairs of colliders that have started to touch each other, and adds them to <see cref="newContacts"/>.
    /// </summary>
    static void FindContacts()
    {
        // Sort the colliders by height, so that each one is compared only with those near it. Insertion sort is fast here,
        // because the order hardly changes between two steps.
        for (var i = 1; i < colliders.Count; i++)
        {
            var moving = colliders[i];
            var j = i;
            for (; j > 0 && colliders[j - 1].StepBounds.Y > moving.StepBounds.Y; j--)
                colliders[j] = colliders[j - 1];
            colliders[j] = moving;
        }
        for (var i = 0; i < colliders.Count; i++)
        {
            var a = colliders[i];
            var top = a.StepBounds.Bottom;
            for (var j = i + 1; j < colliders.Count && colliders[j].StepBounds.Y <= top; j++)
            {
                var b = colliders[j];
                if (
                    a.StepBounds.X > b.StepBounds.Right
                    || b.StepBounds.X > a.StepBounds.Right
                    || a.Tag == b.Tag
                    || a.Node == b.Node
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

    static void Notify(Collider notified, Collider other, bool entered)
    {
        var components = notified.Node.AttachedComponents;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i].IsDestroyed)
                continue;
            try
            {
                components[i].CallTrigger(other, entered);
            }
            catch (Exception e)
            {
                Log.Error($"{components[i].GetType().Name} on '{notified.Node.Name}' failed: {e}");
            }
        }
    }
}
