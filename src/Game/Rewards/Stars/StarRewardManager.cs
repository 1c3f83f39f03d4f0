namespace Tolvane.QV.Rewards;

/// <summary>The gifts for the stars of the campaign. Each tier can be claimed once.</summary>
public sealed class StarRewardManager
{
    const double MinWins = 0.5;

    static PlayerManager Store => PlayerManager.GetInstance();
    readonly List<StarRewardDBModel> rows = Store.ds.connection.Table<StarRewardDBModel>().ToList();

    public static StarRewardManager GetInstance() => Singletons.Get<StarRewardManager>();

    /// <summary>
    /// Returns the rewards in a tier, which the player gets for reaching a certain number of stars. Hero cards without
    /// a hero ID are for the player's main hero.
    /// </summary>
    public static IEnumerable<Reward> GetGifts(StarRewardModel tier) =>
        tier
            .listbonusItem.Select(static line => Reward.From(line).WorthAtLeast(MinWins))
            .Select(static gift =>
                gift is { Kind: BonusItems.BonusItemType.MainHero, Id: 0 } ? gift with { Id = Player.mainHero } : gift
            );

    /// <summary>
    /// Returns the saved row that stores whether a gift for stars is claimed. Creates the row if necessary.
    /// </summary>
    public StarRewardDBModel GetStarRewardDBModel(int rewardID)
    {
        if (rows.Find(row => row.starRewardID == rewardID) is { } savedRow)
            return savedRow;
        var row = new StarRewardDBModel { counterID = rewardID, starRewardID = rewardID };
        rows.Add(row);
        return row;
    }

    /// <summary>
    /// Marks a gift for stars as claimed, without giving it to the player. Returns false if it was already claimed.
    /// </summary>
    public bool ClaimStarReward(int rewardId)
    {
        var row = GetStarRewardDBModel(rewardId);
        if (row.isClaim == 1)
            return false;
        row.isClaim = 1;
        Store.SaveRow(row);
        return true;
    }

    /// <summary>
    /// Returns the index of the first gift for stars that hasn't been claimed yet, or the number of gifts if all are
    /// claimed.
    /// </summary>
    public int GetCurrentStarReward() => Tiers.TakeWhile(IsClaimed).Count();

    static List<StarRewardModel> Tiers => DesignAsset.Get<StarRewardAssetData>().listStarRewardModel;

    /// <summary>
    /// Returns the number of stars at which the player next gets cards of a hero, or null if no unclaimed gift contains
    /// such cards.
    /// </summary>
    public int? FindStarsForCards(CharacterModel hero) =>
        Tiers
            .Find(tier =>
                !IsClaimed(tier)
                && GetGifts(tier).Any(gift => gift.Kind == BonusItems.BonusItemType.MainHero && gift.Id == hero.charID)
            )
            ?.star;

    bool IsClaimed(StarRewardModel tier) => rows.Exists(row => row.isClaim == 1 && row.starRewardID == tier.id);

    /// <summary>Returns the number of gifts for stars that the player can claim now.</summary>
    public int GetClaimableCount()
    {
        var stars = GameStageManager.GetInstance().GetTotalStar();
        return Tiers.Count(tier => tier.star <= stars && !IsClaimed(tier));
    }
}
