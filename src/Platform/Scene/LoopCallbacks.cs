using System.Reflection;

namespace Tolvane.QV.Platform;

/// <summary>The loop callbacks that a type of component overrides. The loop skips the others to save time.</summary>
[Flags]
enum LoopCallbacks
{
    None = 0,
    Physics = 1,
    Frame = 2,
    LateFrame = 4,
    Visibility = 8,
}

/// <summary>Determines which loop callbacks a type of component overrides.</summary>
static class CallbackTable
{
    static readonly Dictionary<Type, LoopCallbacks> known = [];

    public static LoopCallbacks Get(Type type)
    {
        if (known.TryGetValue(type, out var calls))
            return calls;
        bool Has(string name) =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
        if (Has("OnPhysics"))
            calls |= LoopCallbacks.Physics;
        if (Has("OnFrame"))
            calls |= LoopCallbacks.Frame;
        if (Has("OnLateFrame"))
            calls |= LoopCallbacks.LateFrame;
        if (Has("OnVisibilityChanged"))
            calls |= LoopCallbacks.Visibility;
        return known[type] = calls;
    }
}
