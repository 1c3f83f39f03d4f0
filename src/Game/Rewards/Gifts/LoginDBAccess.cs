namespace Tolvane.QV.Rewards;

/// <summary>The saved state of today's login gift.</summary>
public static class LoginDBAccess
{
    static readonly Stored<bool> isClaimable = Stored.ForDay("login.canClaim", true);

    /// <summary>Returns whether the player can still claim today's login gift.</summary>
    public static bool GetLoginClaim() => isClaimable.Value;

    public static void SetLoginClaim(bool canClaim) => isClaimable.Value = canClaim;
}
