namespace Tolvane.QV.Pvp;

/// <summary>The season and where the player stands in it.</summary>
public sealed class PvpManager
{
    /// <summary>Those who wait for the answer to the one question that is on its way.</summary>
    readonly List<Action<bool>> pendingCallbacks = [];
    bool isRequesting;

    public PvpManager() => PlayerEvents.Instance.AccountChanged += ClearIfSignedOut;

    public static PvpManager GetInstance() => Singletons.Get<PvpManager>();

    public SeasonInfoModel? seasonInfoModel { get; private set; }
    public PvpUserModel? pvpUserModel { get; private set; }

    /// <summary>The player stands elsewhere now, or for the first time.</summary>
    public event Action? StandingChanged;

    /// <summary>Whether a season runs that the player can fight in.</summary>
    public bool HasActiveSeason =>
        seasonInfoModel is { } season && pvpUserModel is not null && (season.End is not { } end || end > Now);

    /// <summary>Asks for season and standing unless they are known.</summary>
    /// <param name="answered">Hears whether they are known now.</param>
    public void GetSessionData(Action<bool>? answered = null)
    {
        if (HasActiveSeason || SaveGameTolvaneManager.UserId.Length == 0)
        {
            answered?.Invoke(HasActiveSeason);
            return;
        }
        if (answered is not null)
            pendingCallbacks.Add(answered);
        if (isRequesting)
            return;
        isRequesting = true;
        PvpAPIManager.GetSeasonInfo(reply =>
        {
            isRequesting = false;
            if (reply is var (season, user))
                SetSeason(season, user);
            var told = pendingCallbacks.ToArray();
            pendingCallbacks.Clear();
            foreach (var one in told)
                one(HasActiveSeason);
        });
    }

    /// <summary>Who has signed out stands nowhere.</summary>
    void ClearIfSignedOut()
    {
        if (SaveGameTolvaneManager.UserId.Length > 0)
            return;
        seasonInfoModel = null;
        pvpUserModel = null;
        Singletons.Remove<PvpHistory>();
    }

    public void SetSeason(SeasonInfoModel season, PvpUserModel user)
    {
        seasonInfoModel = season;
        SetStanding(user);
    }

    public void SetStanding(PvpUserModel now)
    {
        pvpUserModel = now;
        StandingChanged?.Invoke();
    }
}
