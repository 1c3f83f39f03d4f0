namespace Tolvane.QV.Online;

/// <summary>
/// What the game has of a social network: the pictures of players whom it knows. The build names where they lie; signing in
/// there needs the network's own software, and until a build brings it nobody offers it.
/// </summary>
public static class FacebookController
{
    const string Site = "PictureHost";

    public static bool HasLogin => false;

    public static void CallFBLogin() { }

    /// <summary>Shows the player's picture as soon as it has come; without one the cell stays as it is.</summary>
    /// <param name="id">As the network calls him.</param>
    public static void GetPicture(string id, ItemCell cell)
    {
        if (id == "" || Sites.FindAddress(Site) is not { } host)
            return;
        Http.Get($"{host}/{Uri.EscapeDataString(id)}/picture?type=large")
            .Then(call =>
            {
                if (!cell.Destroyed && call.Picture is { } picture)
                    cell.Content = new Image(picture.Key) { BlocksTouches = false };
            });
    }
}
