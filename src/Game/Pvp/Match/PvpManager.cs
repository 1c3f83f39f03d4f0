namespace Tolvane.QV.Pvp;

/// <summary>The season and where the player stands in it.</summary>
public sealed class PvpManager
{
    /// <summary>One question at a time.</summary>
    bool asking;

    public static PvpManager GetInstance() => Singletons.Get<PvpManager>();

    public SeasonInfoModel? seasonInfoModel { get; private set; }
    public PvpUserModel? pvpUserModel { get; private set; }
    /// <summary>The player stands elsewhere now, or for the first time.</summary>
    public event Action? Changed;

    /// <summary>Whether a season runs that the player can fight in.</summary>
    public bool IsKnown => seasonInfoModel is { } season && pvpUserModel is not null && (season.End is not { } end || end > AntiCheatManager.GetInstance().Exact);

    /// <summary>Asks for season and standing unless they are known.</summary>
    /// <param name="answered">Hears whether they are known now.</param>
    public void GetSessionData(Action<bool>? answered = null)
    {
        if (IsKnown || asking || SaveGameTolvaneManager.UserId.Length == 0)
        {
            answered?.Invoke(IsKnown);
            return;
        }
        asking = true;
        PvpAPIManager.GetSeasonInfo(reply =>
        {
            asking = false;
            if (reply is var (season, user)) (seasonInfoModel, pvpUserModel) = (season, user);
            Changed?.Invoke();
            answered?.Invoke(IsKnown);
        });
    }

    public void Stand(PvpUserModel now)
    {
        pvpUserModel = now;
        Changed?.Invoke();
    }

    /// <summary>Another player's account.</summary>
    public void ResetData()
    {
        (seasonInfoModel, pvpUserModel) = (null, null);
        PvpHistory.GetInstance().Forget();
    }
}
