namespace Tolvane.QV.Rewards;

/// <summary>Whether the gift for today's login still waits.</summary>
public static class LoginDBAccess
{
    const string Key = "login.canClaim";

    public static bool GetLoginClaim() => GamePropertyDB.Number(Key) > 0;
    public static void SetLoginClaim(bool canClaim) => GamePropertyDB.Set(Key, canClaim ? 1 : 0);
}
