namespace Tolvane.QV.Shop;

/// <summary>What a subscription adds for as long as it is held; the first four are percents.</summary>
public sealed record SubscriptionPerks(float BonusGold, float BonusScrap, float BonusToken, float BonusRPPrestige, int BonusBossTicket, float BonusCash);

/// <summary>The two subscriptions and what those that were bought add up to.</summary>
public sealed partial class DevuriSubscriptionManager
{
    static readonly Dictionary<int, SubscriptionPerks> perks = new()
    {
        [1] = new(5, 0, 0, 0, 5, 0),
        [2] = new(10, 0, 0, 0, 10, 100),
    };

    public readonly List<SubscriptionDBModel> listSubDBModel;

    public DevuriSubscriptionManager() => listSubDBModel = ds.connection.Table<SubscriptionDBModel>().ToList();

    public static DevuriSubscriptionManager GetInstance() => Singletons.Get<DevuriSubscriptionManager>();
    public DataService ds => PlayerManager.GetInstance().ds;

    IEnumerable<SubscriptionPerks> Held => listSubDBModel.Where(sub => sub.unlock == 1 && perks.ContainsKey(sub.id)).Select(sub => perks[sub.id]);

    public float GetPercentBonusCoins() => Held.Sum(perk => perk.BonusGold);
    public float GetPercentBonusScrap() => Held.Sum(perk => perk.BonusScrap);
    public float GetPercentBonusToken() => Held.Sum(perk => perk.BonusToken);
    public float GetPercentRPPrestige() => Held.Sum(perk => perk.BonusRPPrestige);
    public int GetBossTicketBonus() => Held.Sum(perk => perk.BonusBossTicket);
    public float GetCashBonus() => Held.Sum(perk => perk.BonusCash);
}
