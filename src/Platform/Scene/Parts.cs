using System.Collections;
using System.Runtime.CompilerServices;

namespace Tolvane.QV.Platform;

/// <summary>
/// The children or components in an object initialiser, such as <c>Children = [a, b, isOpen ? c : null]</c>. Null
/// entries are left out.
/// </summary>
[CollectionBuilder(typeof(Parts), nameof(Parts.Create))]
public sealed class Parts<T>(T[] items) : IEnumerable<T?>
    where T : EngineObject
{
    public IEnumerator<T?> GetEnumerator() => ((IEnumerable<T?>)items).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>Creates a <see cref="Parts{T}"/> from a collection expression.</summary>
public static class Parts
{
    public static Parts<T> Create<T>(ReadOnlySpan<T?> items)
        where T : EngineObject => new([.. items.ToArray().Where(i => i is not null)!]);
}
