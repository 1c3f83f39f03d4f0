namespace Tolvane.QV.Rewards;

/// <summary>Whether the gift for today's login still waits.</summary>
public static class LoginDBAccess
{
    static readonly Stored<bool> isClaimable = Stored.Daily("login.canClaim", true);

    public static bool GetLoginClaim() => isClaimable.Value;

    public static void SetLoginClaim(bool canClaim) => isClaimable.Value = canClaim;
}
