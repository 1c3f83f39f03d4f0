using System.Reflection;

namespace Tolvane.QV.Platform;

/// <summary>
/// The objects that exist only once, by type, such as the <see cref="Store"/>. They are kept here instead of in static
/// fields, so that all of them can be cleared at once, for example between two tests.
/// </summary>
public static class Singletons
{
    static readonly OrderedDictionary<Type, object> instances = [];

    /// <summary>Returns the singleton of the given type. Creates it on first use.</summary>
    public static T Get<T>()
        where T : class, new() => Find<T>() ?? Set(Create<T>());

    /// <summary>
    /// Creates an object. <c>new T()</c> would replace an exception of the constructor with one that doesn't say what
    /// is wrong.
    /// </summary>
    static T Create<T>()
        where T : class => (T)Activator.CreateInstance(typeof(T), BindingFlags.DoNotWrapExceptions, null, null, null)!;

    /// <summary>Returns the singleton of the given type, or null if it has not been created yet.</summary>
    public static T? Find<T>()
        where T : class => (T?)instances.GetValueOrDefault(typeof(T));

    /// <summary>
    /// Makes an object the singleton of its type and returns it. A previous singleton of that type is not disposed.
    /// </summary>
    public static T Set<T>(T instance)
        where T : class
    {
        instances[typeof(T)] = instance;
        return instance;
    }

    /// <summary>Disposes and removes the singleton of the given type, if there is one.</summary>
    public static void Remove<T>()
        where T : class => Remove(typeof(T));

    /// <summary>
    /// Disposes and removes all singletons. The newest are disposed first, because they may still use the older ones.
    /// </summary>
    public static void Clear()
    {
        while (instances.Keys.LastOrDefault(type => instances[type] is IDisposable) is { } type)
            Remove(type);
        instances.Clear();
    }

    static void Remove(Type type)
    {
        // Even if this object fails to close, older ones must still be able to save their data.
        try
        {
            (instances.GetValueOrDefault(type) as IDisposable)?.Dispose();
        }
        catch (Exception e)
        {
            Log.Error($"Disposing {type.Name} failed: {e}");
        }
        instances.Remove(type);
    }
}
