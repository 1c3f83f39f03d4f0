namespace Tolvane.QV.Data;

/// <summary>Loads design tables that have a file of their own.</summary>
public static class DesignAsset
{
    /// <summary>
    /// Returns the shared instance of the design table <typeparamref name="T"/>. The first call loads it from the file
    /// with the name of the type.
    /// </summary>
    public static T Get<T>()
        where T : class => Singletons.Find<T>() ?? Singletons.Set(Load<T>(typeof(T).Name));

    /// <summary>Loads a new instance of a design table.</summary>
    /// <param name="name">The name of the file in the folder <c>assets</c>, without its extension.</param>
    public static T Load<T>(string name) => FileUtils.LoadJsonFile<T>("assets/" + name);
}
