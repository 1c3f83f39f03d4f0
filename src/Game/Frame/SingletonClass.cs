namespace Tolvane.QV.Frame;

/// <summary>The one component of a type in the running scene; none when there is none now.</summary>
public static class SingletonClass<T> where T : Component
{
    static T? instance;
    static T[]? listInstance;

    public static T? Instance => instance.Alive() ?? (instance = Stage.Find<T>());

    /// <summary>All of them. Kept until one of them is gone, since screens made later must be found too.</summary>
    public static T[] ListInstance =>
        listInstance is { Length: > 0 } known && Array.TrueForAll(known, static c => !c.Destroyed) ? known : listInstance = Stage.FindAll<T>();
}
