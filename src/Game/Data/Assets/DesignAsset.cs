namespace Tolvane.QV.Data;

/// <summary>Design tables that are kept as one file each; all who ask for one share it.</summary>
public static class DesignAsset
{
    public static T Get<T>()
        where T : class => Singletons.Find<T>() ?? Singletons.Set(Load<T>(typeof(T).Name));

    public static T Load<T>(string name) => FileUtils.LoadJsonFile<T>("assets/" + name);
}
