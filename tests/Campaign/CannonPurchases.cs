namespace Tolvane.QV.Campaign;

/// <summary>
/// The purchases of cannons, which are unlocked as soon as possible and upgraded while that is cheap.
/// </summary>
static class CannonPurchases
{
    /// <summary>The maximum price of a cannon level, as a share of the coins for winning the next stage.</summary>
    const double MaxLevelPriceFraction = 0.03;

    /// <summary>The next cannon to unlock, or null if the player has not reached its stage yet.</summary>
    public static Wish? NextCannon =>
        CannonUpgrade.NextToUnlock is { } next && CannonUpgrade.HasWonEnoughStages(next)
            ? new(next.unlockCoins, next.unlockGem, () => CannonUpgrade.Unlock(next))
            : null;

    /// <summary>The affordable upgrades of unlocked cannons.</summary>
    public static IEnumerable<(double Price, Func<UpgradeRefusal> Buy)> AffordableLevels =>
        CannonManager
            .GetInstance()
            .listCannonModel.Where(static cannon =>
                cannon.isUnlock
                && CannonUpgrade.GetLevelPrice(cannon) <= StageId.NextToPlay.Coins * MaxLevelPriceFraction
            )
            .Select(static cannon =>
                (
                    CannonUpgrade.GetLevelPrice(cannon),
                    (Func<UpgradeRefusal>)(() => CannonUpgrade.LevelUpWithCoins(cannon))
                )
            );
}
