namespace Tolvane.QV.Rewards;

/// <summary>Gifts for the campaign's stars: each tier is given once.</summary>
public sealed class StarRewardManager
{
    const double MinWins = 0.5;

    static PlayerManager Store => PlayerManager.GetInstance();
    readonly List<StarRewardDBModel> rows = Store.ds.connection.Table<StarRewardDBModel>().ToList();

    public static StarRewardManager GetInstance() => Singletons.Get<StarRewardManager>();

    /// <summary>Cards without a name are those of the hero whom the player chose.</summary>
    public static IEnumerable<Reward> GetGifts(StarRewardModel tier) =>
        tier
            .listbonusItem.Select(static line => Reward.From(line).AtLeastWins(MinWins))
            .Select(static gift =>
                gift is { Kind: BonusItems.BonusItemType.MainHero, Id: 0 } ? gift with { Id = Player.mainHero } : gift
            );

    public StarRewardDBModel GetStarRewardDBModel(int rewardID)
    {
        if (rows.Find(row => row.starRewardID == rewardID) is { } known)
            return known;
        var row = new StarRewardDBModel { counterID = rewardID, starRewardID = rewardID };
        rows.Add(row);
        return row;
    }

    public bool ClaimStarReward(int rewardId)
    {
        var row = GetStarRewardDBModel(rewardId);
        if (row.isClaim == 1)
            return false;
        row.isClaim = 1;
        Store.SaveRow(row);
        return true;
    }

    /// <summary>The place of the first tier that still waits.</summary>
    public int GetCurrentStarReward() => Tiers.TakeWhile(IsClaimed).Count();

    static List<StarRewardModel> Tiers => DesignAsset.Get<StarRewardAssetData>().listStarRewardModel;

    /// <summary>Of the next tier that brings cards of a hero.</summary>
    public int? FindStarsForCards(CharacterModel hero) =>
        Tiers
            .Find(tier =>
                !IsClaimed(tier)
                && GetGifts(tier).Any(gift => gift.Kind == BonusItems.BonusItemType.MainHero && gift.Id == hero.charID)
            )
            ?.star;

    bool IsClaimed(StarRewardModel tier) => rows.Exists(row => row.isClaim == 1 && row.starRewardID == tier.id);

    /// <summary>How many gifts the player has earned and not taken.</summary>
    public int GetNumbNotifi()
    {
        var stars = GameStageManager.GetInstance().GetTotalStar();
        return Tiers.Count(tier => tier.star <= stars && !IsClaimed(tier));
    }
}
