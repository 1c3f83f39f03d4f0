using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>What is to be done for the lantern night's prize of the day.</summary>
public enum HalloweenMissionType { KillEnemy, KillBoss, WinLevel, IdleKm, ItemCollect }

/// <summary>A mission and how far it is today.</summary>
public sealed record EventDataModel(HalloweenMissionType Type, int Target)
{
    static GameStatsDBModel Today => PlayerManager.GetInstance().gameStatsDBModel;

    public int Value => Type switch
    {
        HalloweenMissionType.KillEnemy => Today.todayenemyKill,
        HalloweenMissionType.KillBoss => Today.todayBossKill,
        HalloweenMissionType.WinLevel => Today.todayLevelPass,
        HalloweenMissionType.IdleKm => Today.todayIdleKm,
        _ => HalloweenDBDataAsset.GetHalloweenCandy(),
    };
    public float Share => Math.Min(1, (float)Value / Target);
}

/// <summary>The lantern night: a few missions that share one prize, every day of the season.</summary>
public static class DevuriDailyEventManager
{
    const int DiamondBox = 4;

    static readonly EventDataModel[] missions =
    [
        new(HalloweenMissionType.KillEnemy, 1000), new(HalloweenMissionType.KillBoss, 50), new(HalloweenMissionType.WinLevel, 10),
        new(HalloweenMissionType.IdleKm, 20), new(HalloweenMissionType.ItemCollect, 20),
    ];

    /// <summary>Those that the player can do: endless runs open late.</summary>
    public static IReadOnlyList<EventDataModel> GetHalloweenEvent() => Array.FindAll(missions, static mission => mission.Type != HalloweenMissionType.IdleKm || Opens.IsOpen(Feature.Endless));

    /// <summary>Each mission counts the same, and none for more than itself.</summary>
    public static float Progress => GetHalloweenEvent().Average(static mission => mission.Share);
    public static bool IsClaimed => HalloweenDBDataAsset.GetHalloweenEventStatus() > 0;
    public static bool IsReady => !IsClaimed && GetHalloweenEvent().All(static mission => mission.Share == 1);

    public static Reward Prize => new(Kind.Treasure, Id: DiamondBox);

    /// <summary>Gives the prize of the day so many times, and returns what there is to see.</summary>
    public static IReadOnlyList<RewardView> Claim(int factor)
    {
        if (!IsReady) return [];
        HalloweenDBDataAsset.SetHalloweenEventStatus(1);
        return Reward.Give([Prize.Times(factor)], CurrencySource.Event);
    }
}
