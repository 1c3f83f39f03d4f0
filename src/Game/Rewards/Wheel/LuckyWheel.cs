using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>The twelve prizes of the lucky wheel, and which one comes. Weapon and hero are drawn when the wheel is shown, so that the player sees what he can win.</summary>
public sealed class LuckyWheel
{
    const int FirstPity = 3;
    const int Pity = 7;
    const int LastDear = 5;
    const int FirstPlain = 6;
    const int LastPlain = 10;
    const int Doubled = 9;
    const int MostRedraws = 4;
    const int ManySpins = 100;
    const int CoinWins = 30;
    const int ScrapWins = 9;
    const int ResearchWins = 3;

    /// <summary>Where each prize ends on a scale from 0 to 1.</summary>
    static readonly float[] ends = [0.3f, 0.4f, 0.455f, 0.46f, 0.555f, 0.56f, 0.68f, 0.7f, 0.8f, 0.9502f, 0.99f, 1];

    /// <summary>By zone, up to.</summary>
    static readonly (int Zone, int[] Weapons, int[] Heroes)[] gifts =
    [
        (4, [4, 6, 8, 10], [1, 2, 3, 4]),
        (6, [8, 10, 11, 12], [3, 4, 5, 6]),
        (8, [12, 13, 14, 15], [5, 6, 7, 8]),
        (10, [14, 15, 16, 17, 18, 19, 20], [5, 6, 7, 8, 9]),
        (int.MaxValue, [16, 17, 18, 19, 20, 21, 22], [5, 6, 7, 8, 9]),
    ];

    static readonly Stored<int> totalSpin = Stored.Player("luckySpinNumb", 1);
    static readonly Stored<int> extra = Stored.Player("luckyspin.numb");
    static readonly Stored<int> today = Stored.Daily("totalSpinToday");
    static readonly Stored<int> free = Stored.Daily("FreeSpin", 1);
    static readonly Stored<DateTime> lastSpin = Stored.Player("LuckyspinDate", DateTime.MinValue);

    public LuckyWheel()
    {
        var zone = Player.zoneID;
        var km = Math.Max(1, EndlessManager.GetInstance().endlessDBModel.numbKm);
        var (_, weapons, heroes) = Array.Find(gifts, tier => zone <= tier.Zone);
        Prizes =
        [
            new(Kind.Gem, 20),
            new(Kind.ItemWeapon, Id: Chance.Pick(weapons)),
            new Reward(Kind.Scrap, MathF.Pow(2, zone / 6) * zone * 1000).AtLeast(ScrapWins),
            new(Kind.MainHero, Id: Chance.Pick(heroes)),
            new(Kind.InGameSkill, Id: 5),
            new(Kind.InGameSkill, Id: 4),
            new(Kind.InGameSkill, Id: 2),
            new(Kind.Gem, 50),
            new Reward(Kind.ResearchPoint, MathF.Pow(2, km / 30) * 100 * km).AtLeast(ResearchWins),
            new(Kind.InGameSkill, Id: 3),
            new(Kind.Gem, 100),
            new Reward(Kind.Coins, MathF.Pow(2, zone / 2) * zone * 100_000).AtLeast(CoinWins),
        ];
    }

    /// <summary>Clockwise from the top.</summary>
    public IReadOnlyList<Reward> Prizes { get; }

    /// <summary>One a day, and what was given besides.</summary>
    public static int FreeSpins => free.Value + extra.Value;

    /// <summary>Seconds until the next turn; only who turns the wheel all day must wait.</summary>
    public static double Wait =>
        !RemoteSettingSaveGame.GetInstance().adsHardCorePlayer || today.Value < ManySpins
            ? 0
            : Math.Clamp(
                RemoteSettingSaveGame.GetInstance().timeWaitingSpin - (Now - lastSpin.Value).TotalSeconds,
                0,
                RemoteSettingSaveGame.GetInstance().timeWaitingSpin
            );

    public static bool TakeFreeSpin()
    {
        if (FreeSpins < 1)
            return false;
        if (free.Value > 0)
            free.Value--;
        else
            extra.Value--;
        return true;
    }

    /// <summary>Draws a prize and gives it, before the wheel has turned.</summary>
    public (int Prize, IReadOnlyList<RewardView> Given) Spin()
    {
        var prize = Draw((float)Chance.Unit());
        totalSpin.Value++;
        today.Value++;
        lastSpin.Value = Now;
        PlayerManager.GetInstance().SaveCurrentLuckySpinQuest(0, 1);
        return (prize, Reward.Give([Prizes[prize]], CurrencySource.LuckySpin));
    }

    /// <param name="x">From 0 to 1.</param>
    public static int Draw(float x)
    {
        var prize = Array.FindIndex(ends, end => x <= end);
        // The third turn and then every seventh bring no dear prize.
        if (prize > LastDear || totalSpin.Value % (totalSpin.Value <= FirstPity ? FirstPity : Pity) != 0)
            return prize;
        prize = Doubled;
        for (var draw = 0; draw < MostRedraws && prize == Doubled; draw++)
            prize = Chance.Range(FirstPlain, LastPlain + 1);
        return prize;
    }
}
