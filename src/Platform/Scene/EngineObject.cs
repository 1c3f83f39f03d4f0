namespace Tolvane.QV.Platform;

/// <summary>
/// A node or component, which can be destroyed while other code still refers to it. If that is possible, call
/// <see cref="EngineObjectExtensions.IfAlive"/> before you use it.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; private protected set; }
}

public static class EngineObjectExtensions
{
    /// <summary>
    /// Returns the object itself, or null if it is null or has been destroyed, as in <c>target.IfAlive()?.Hit()</c>.
    /// </summary>
    public static T? IfAlive<T>(this T? target)
        where T : EngineObject => target is { IsDestroyed: false } ? target : null;
}
