namespace Tolvane.QV.Rewards;

/// <summary>Whether the gift for today's login still waits.</summary>
public static class LoginDBAccess
{
    static readonly Stored<bool> waits = Stored.Daily("login.canClaim", true);

    public static bool GetLoginClaim() => waits.Value;

    public static void SetLoginClaim(bool canClaim) => waits.Value = canClaim;
}
