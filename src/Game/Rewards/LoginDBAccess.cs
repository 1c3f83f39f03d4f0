namespace Tolvane.QV.Rewards;

/// <summary>Whether the gift for today's login still waits.</summary>
public static class LoginDBAccess
{
    const string key = "login.canClaim";

    public static bool GetLoginClaim() => GamePropertyDB.Number(key) > 0;
    public static void SetLoginClaim(bool canClaim) => GamePropertyDB.Set(key, canClaim ? 1 : 0);
}
