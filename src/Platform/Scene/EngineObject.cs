namespace Tolvane.QV.Platform;

/// <summary>
/// What can be destroyed while others still remember it. A destroyed object equals null, so test with
/// <c>== null</c>; <c>is null</c>, <c>?.</c> and <c>??</c> do not know, use <see cref="EngineObjectExtensions.IfAlive"/> before them.
/// </summary>
public abstract class EngineObject
{
    public bool Destroyed { get; private protected set; }

    public static bool operator ==(EngineObject? a, EngineObject? b) => ReferenceEquals(a, b) || Gone(a) && Gone(b);

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    static bool Gone(EngineObject? it) => it is null || it.Destroyed;
}

public static class EngineObjectExtensions
{
    /// <summary>The object itself, or null when it is gone: <c>target.Alive()?.Hit()</c>.</summary>
    public static T? IfAlive<T>(this T? it)
        where T : EngineObject => it is { Destroyed: false } ? it : null;
}
