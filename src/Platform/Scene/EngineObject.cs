namespace Tolvane.QV.Platform;

/// <summary>
/// A node or component, which can be destroyed while other code still refers to it. A destroyed object equals null, so
/// test for it with <c>== null</c>. The operators <c>is null</c>, <c>?.</c> and <c>??</c> don't detect this, so call
/// <see cref="EngineObjectExtensions.IfAlive"/> before them.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; private protected set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (IsGone(a) && IsGone(b));

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    static bool IsGone(EngineObject? target) => target is null || target.IsDestroyed;
}

public static class EngineObjectExtensions
{
    /// <summary>
    /// Returns the object itself, or null if it has been destroyed, so that <c>?.</c> and <c>??</c> work:
    /// <c>target.IfAlive()?.Hit()</c>.
    /// </summary>
    public static T? IfAlive<T>(this T? target)
        where T : EngineObject => target is { IsDestroyed: false } ? target : null;
}
