namespace Tolvane.QV.Home;

/// <summary>The currency bar that every screen refreshes after a change.</summary>
public sealed class PlayerController : Component
{
    public void UpdatePlayerData() { }
}
