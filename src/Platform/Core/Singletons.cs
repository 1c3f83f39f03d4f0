namespace Tolvane.QV.Platform;

/// <summary>Where all process-wide objects live, so that a test, a data restore or a second start begins clean.</summary>
public static class Singletons
{
    static readonly OrderedDictionary<Type, object> all = [];

    /// <summary>The one object of this type, made on first use.</summary>
    public static T Get<T>()
        where T : class, new() => Find<T>() ?? Set(new T());

    public static T? Find<T>()
        where T : class => (T?)all.GetValueOrDefault(typeof(T));

    public static T Set<T>(T value)
        where T : class
    {
        all[typeof(T)] = value;
        return value;
    }

    public static void Remove<T>()
        where T : class => Remove(typeof(T));

    /// <summary>The newest go first, so that they can still use those they were built on.</summary>
    public static void Clear()
    {
        while (all.Keys.LastOrDefault(type => all[type] is IDisposable) is { } type)
            Remove(type);
        all.Clear();
    }

    static void Remove(Type type)
    {
        // Those before it may still have something to write.
        try
        {
            (all.GetValueOrDefault(type) as IDisposable)?.Dispose();
        }
        catch (Exception e)
        {
            Log.Error($"{type.Name} does not end well: {e}");
        }
        all.Remove(type);
    }
}
