namespace Tolvane.QV.Online;

/// <summary>What the screens ask of the cloud copy.</summary>
public sealed class SaveGameTolvaneManager
{
    public static SaveGameTolvaneManager Instance => Singletons.Get<SaveGameTolvaneManager>();

    /// <summary>Whether there is anything to link the game with. Until then nobody offers it.</summary>
    public static bool HasService => false;

    public void LoginWithFb() { }
    public void UnlinkAccount() { }
}
