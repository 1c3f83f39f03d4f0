namespace Tolvane.QV.Online;

/// <summary>What the screens ask of the cloud copy.</summary>
public sealed class SaveGameTolvaneManager
{
    public static SaveGameTolvaneManager Instance => Singletons.Get<SaveGameTolvaneManager>();

    public void LoginWithFb() { }
    public void UnlinkAccount() { }
}
