namespace Tolvane.QV.Pvp;

/// <summary>The season and where the player stands in it.</summary>
public sealed class PvpManager
{
    /// <summary>Those who wait for the answer to the one question that is on its way.</summary>
    readonly List<Action<bool>> waiting = [];
    bool asking;

    public PvpManager() => PlayerEvents.Instance.AccountChanged += Forget;

    public static PvpManager GetInstance() => Singletons.Get<PvpManager>();

    public SeasonInfoModel? seasonInfoModel { get; private set; }
    public PvpUserModel? pvpUserModel { get; private set; }

    /// <summary>The player stands elsewhere now, or for the first time.</summary>
    public event Action? Changed;

    /// <summary>Whether a season runs that the player can fight in.</summary>
    public bool IsKnown =>
        seasonInfoModel is { } season && pvpUserModel is not null && (season.End is not { } end || end > Now);

    /// <summary>Asks for season and standing unless they are known.</summary>
    /// <param name="answered">Hears whether they are known now.</param>
    public void GetSessionData(Action<bool>? answered = null)
    {
        if (IsKnown || SaveGameTolvaneManager.UserId.Length == 0)
        {
            answered?.Invoke(IsKnown);
            return;
        }
        if (answered is not null)
            waiting.Add(answered);
        if (asking)
            return;
        asking = true;
        PvpAPIManager.GetSeasonInfo(reply =>
        {
            asking = false;
            if (reply is var (season, user))
                Begin(season, user);
            var told = waiting.ToArray();
            waiting.Clear();
            foreach (var one in told)
                one(IsKnown);
        });
    }

    /// <summary>Who has signed out stands nowhere.</summary>
    void Forget()
    {
        if (SaveGameTolvaneManager.UserId.Length > 0)
            return;
        seasonInfoModel = null;
        pvpUserModel = null;
        Singletons.Drop<PvpHistory>();
    }

    public void Begin(SeasonInfoModel season, PvpUserModel user)
    {
        seasonInfoModel = season;
        Stand(user);
    }

    public void Stand(PvpUserModel now)
    {
        pvpUserModel = now;
        Changed?.Invoke();
    }
}
