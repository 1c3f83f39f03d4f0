namespace Tolvane.QV.Pvp;

/// <summary>The current season of the arena and the player's standing in it.</summary>
public sealed class PvpManager
{
    /// <summary>The callbacks that wait for the answer to the current request.</summary>
    readonly List<Action<bool>> pendingCallbacks = [];
    bool isRequesting;

    public PvpManager() => PlayerEvents.Instance.AccountChanged += ClearIfSignedOut;

    public static PvpManager GetInstance() => Singletons.Get<PvpManager>();

    /// <summary>The current season, or null before the server has answered.</summary>
    public SeasonInfoModel? seasonInfoModel { get; private set; }

    /// <summary>The player's league, points and rank, or null before the server has answered.</summary>
    public PvpUserModel? pvpUserModel { get; private set; }

    /// <summary>Raised when the player's standing has been loaded or changed.</summary>
    public event Action? StandingChanged;

    /// <summary>Whether the current season has been loaded from the server and hasn't ended yet.</summary>
    public bool HasActiveSeason =>
        seasonInfoModel is { } season && pvpUserModel is not null && (season.End is not { } end || end > Now);

    /// <summary>
    /// Loads the current season and the player's standing from the server, unless they are already loaded. Then calls
    /// <paramref name="onLoaded"/> with the new value of <see cref="HasActiveSeason"/>.
    /// </summary>
    public void GetSessionData(Action<bool>? onLoaded = null)
    {
        if (HasActiveSeason || SaveGameTolvaneManager.UserId.Length == 0)
        {
            onLoaded?.Invoke(HasActiveSeason);
            return;
        }
        if (onLoaded is not null)
            pendingCallbacks.Add(onLoaded);
        if (isRequesting)
            return;
        isRequesting = true;
        PvpAPIManager.GetSeasonInfo(reply =>
        {
            isRequesting = false;
            if (reply is var (season, user))
                SetSeason(season, user);
            var callbacks = pendingCallbacks.ToArray();
            pendingCallbacks.Clear();
            foreach (var callback in callbacks)
                callback(HasActiveSeason);
        });
    }

    /// <summary>
    /// Called when the account has changed. If the player has signed out, clears the season, the player's standing and
    /// the match history.
    /// </summary>
    void ClearIfSignedOut()
    {
        if (SaveGameTolvaneManager.UserId.Length > 0)
            return;
        seasonInfoModel = null;
        pvpUserModel = null;
        Singletons.Remove<PvpHistory>();
    }

    /// <summary>
    /// Stores the current season and the player's league, points and rank in it, and raises
    /// <see cref="StandingChanged"/>.
    /// </summary>
    public void SetSeason(SeasonInfoModel season, PvpUserModel standing)
    {
        seasonInfoModel = season;
        SetStanding(standing);
    }

    /// <summary>Stores the player's new league, points and rank, and raises <see cref="StandingChanged"/>.</summary>
    public void SetStanding(PvpUserModel standing)
    {
        pvpUserModel = standing;
        StandingChanged?.Invoke();
    }
}
