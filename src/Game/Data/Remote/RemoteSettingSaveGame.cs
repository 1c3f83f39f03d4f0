using System.Globalization;

namespace Tolvane.QV.Data;

/// <summary>Switches, prices and limits that the operators set. The last known values are kept for runs without the service.</summary>
public sealed partial class RemoteSettingSaveGame
{
    /// <summary>From which zone on a main hero may come out of a treasure.</summary>
    public readonly Dictionary<int, int> listHeroUnlock = [];

    /// <summary>The same for weapons.</summary>
    public readonly Dictionary<int, int> listWeaponUnlock = [];

    public static RemoteSettingSaveGame GetInstance() => Singletons.Get<RemoteSettingSaveGame>();

    public RemoteSettingSaveGame()
    {
        LoadDefault();
        RemoteSettings.Instance.Fetched += HandleRemoteSettings;
    }

    public void LoadDefault()
    {
        Load(new(Settings.Find, keep: false));
        if (numbAdsInterstitial <= 0)
            numbAdsInterstitial = 1;
        SetHeroWeaponLockData();
    }

    public void HandleRemoteSettings(bool wasUpdatedFromServer, bool settingsChanged, bool serverResponse)
    {
        Load(new(RemoteSettings.Instance.Find, keep: true));
        isGetDataFromServer = true;
        SetHeroWeaponLockData();
    }

    public void SetHeroWeaponLockData()
    {
        if (string.IsNullOrEmpty(heroUnlockZone))
            heroUnlockZone = GameConstant.heroUnlockZone;
        if (string.IsNullOrEmpty(weaponUnlockZone))
            weaponUnlockZone = GameConstant.weaponUnlockZone;
        FillUnlocks(listHeroUnlock, heroUnlockZone);
        FillUnlocks(listWeaponUnlock, weaponUnlockZone);
    }

    /// <summary>Reads pairs like 7#9;8#12; a pair that is no number ends the list.</summary>
    static void FillUnlocks(Dictionary<int, int> unlocks, string text)
    {
        unlocks.Clear();
        foreach (var pair in text.Split(';').Select(part => part.Split('#')).Where(pair => pair.Length == 2))
        {
            if (
                !int.TryParse(pair[0], CultureInfo.InvariantCulture, out var id)
                || !int.TryParse(pair[1], CultureInfo.InvariantCulture, out var zone)
            )
                return;
            unlocks[id] = zone;
        }
    }
}
