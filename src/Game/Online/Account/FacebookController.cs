namespace Tolvane.QV.Online;

/// <summary>
/// Loads the profile pictures of players from a social network, if the build contains the address of a picture server.
/// Signing in to the network isn't supported, because it would need the network's own software.
/// </summary>
public static class FacebookController
{
    const string SiteName = "PictureHost";

    /// <summary>
    /// Whether the player can sign in to a social network. Always false, because the game doesn't support this.
    /// </summary>
    public static bool HasLogin => false;

    /// <summary>Does nothing, because signing in isn't supported.</summary>
    public static void CallFBLogin() { }

    /// <summary>
    /// Shows a player's picture in a cell as soon as it is loaded. If there is no picture, the cell doesn't change.
    /// </summary>
    /// <param name="id">The player's ID in the social network, or an empty string.</param>
    public static void GetPicture(string id, ItemCell cell)
    {
        if (id == "" || Sites.FindAddress(SiteName) is not { } host)
            return;
        Http.Get($"{host}/{Uri.EscapeDataString(id)}/picture?type=large")
            .Then(call =>
            {
                if (!cell.IsDestroyed && call.Picture is { } picture)
                    cell.Content = new Image(picture.Key) { BlocksTouches = false };
            });
    }
}
