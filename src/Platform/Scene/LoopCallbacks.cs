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
    static readonly Dictionary<Type, LoopCallbacks> cache = [];

    public static LoopCallbacks Get(Type type)
    {
        if (cache.TryGetValue(type, out var callbacks))
            return callbacks;
        bool IsOverridden(string method) =>
            type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
        if (IsOverridden("OnPhysics"))
            callbacks |= LoopCallbacks.Physics;
        if (IsOverridden("OnFrame"))
            callbacks |= LoopCallbacks.Frame;
        if (IsOverridden("OnLateFrame"))
            callbacks |= LoopCallbacks.LateFrame;
        if (IsOverridden("OnVisibilityChanged"))
            callbacks |= LoopCallbacks.Visibility;
        return cache[type] = callbacks;
    }
}
