using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>
/// The switches, prices and limits that the operators can change remotely. The last known values are stored, so that
/// the game can start without a connection.
/// </summary>
public sealed partial class RemoteSettingSaveGame
{
    /// <summary>The first zone in which treasure boxes can contain a main hero, by hero ID.</summary>
    public readonly Dictionary<int, int> listHeroUnlock = [];

    /// <summary>The first zone in which treasure boxes can contain a weapon, by item ID.</summary>
    public readonly Dictionary<int, int> listWeaponUnlock = [];

    public static RemoteSettingSaveGame GetInstance() => Singletons.Get<RemoteSettingSaveGame>();

    public RemoteSettingSaveGame()
    {
        LoadDefault();
        RemoteSettings.Instance.Applied += HandleRemoteSettings;
    }

    /// <summary>Loads the stored values of the last run, or the defaults.</summary>
    public void LoadDefault()
    {
        Load(new(Settings.Find, stores: false));
        if (numbAdsInterstitial <= 0)
            numbAdsInterstitial = 1;
        SetHeroWeaponLockData();
    }

    /// <summary>Called when new remote settings have arrived.</summary>
    public void HandleRemoteSettings(bool wasUpdatedFromServer, bool settingsChanged, bool serverResponse)
    {
        Load(new(RemoteSettings.Instance.Find, stores: true));
        isGetDataFromServer = true;
        SetHeroWeaponLockData();
    }

    /// <summary>Reads <see cref="listHeroUnlock"/> and <see cref="listWeaponUnlock"/> from their texts.</summary>
    public void SetHeroWeaponLockData()
    {
        if (string.IsNullOrEmpty(heroUnlockZone))
            heroUnlockZone = GameConstant.heroUnlockZone;
        if (string.IsNullOrEmpty(weaponUnlockZone))
            weaponUnlockZone = GameConstant.weaponUnlockZone;
        ParseUnlockZones(listHeroUnlock, heroUnlockZone);
        ParseUnlockZones(listWeaponUnlock, weaponUnlockZone);
    }

    /// <summary>
    /// Fills the dictionary with pairs of an ID and a zone from a string such as <c>7#9;8#12</c>. Removes its previous
    /// content, and stops at the first pair that isn't numeric. Logs an error if a part is invalid.
    /// </summary>
    static void ParseUnlockZones(Dictionary<int, int> zonesById, string text)
    {
        zonesById.Clear();
        var parts = text.Split(';', StringSplitOptions.RemoveEmptyEntries);
        foreach (var pair in parts.Select(static part => part.Split('#')).Where(static pair => pair.Length == 2))
        {
            if (
                !int.TryParse(pair[0], CultureInfo.InvariantCulture, out var id)
                || !int.TryParse(pair[1], CultureInfo.InvariantCulture, out var zone)
            )
                break;
            zonesById[id] = zone;
        }
        if (zonesById.Count < parts.Length)
            Log.ErrorOnce($"Remote value with unlock zones is invalid: {text}");
    }
}
