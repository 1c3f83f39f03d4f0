using System.Reflection;

namespace Tolvane.QV.Platform;

/// <summary>Which calls of the loop a component type overrides, so that the others cost nothing.</summary>
[Flags]
enum Calls
{
    None = 0,
    Physics = 1,
    Frame = 2,
    LateFrame = 4,
    Sight = 8,
}

static class CallTable
{
    static readonly Dictionary<Type, Calls> known = [];

    public static Calls Of(Type type)
    {
        if (known.TryGetValue(type, out var calls))
            return calls;
        bool Has(string name) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
        if (Has("OnPhysics"))
            calls |= Calls.Physics;
        if (Has("OnFrame"))
            calls |= Calls.Frame;
        if (Has("OnLateFrame"))
            calls |= Calls.LateFrame;
        if (Has("OnSight"))
            calls |= Calls.Sight;
        return known[type] = calls;
    }
}
