using System.Numerics;

namespace Tolvane.QV.Platform;

/// <summary>Which trigger areas touch, and questions about what lies where.</summary>
public static class Triggers
{
    static readonly List<Collider> all = [];
    internal static void Add(Collider c) => all.Add(c);
    internal static void Remove(Collider c) => all.Remove(c);
    internal static void Step() { }
    internal static void Reset() => all.Clear();
}
