namespace Tolvane.QV.Campaign;

/// <summary>The cannons of somebody who unlocks each as soon as he may, and raises them in battle for small change.</summary>
static class Gunners
{
    /// <summary>The part of a win's coins that one level may cost.</summary>
    const double Change = 0.03;

    public static Wish? Wish =>
        CannonUpgrade.NextToUnlock is { } next && CannonUpgrade.IsStageReached(next)
            ? new(next.unlockCoins, next.unlockGem, () => CannonUpgrade.Unlock(next))
            : null;

    public static IEnumerable<(double Price, Func<UpgradeRefusal> Buy)> Levels =>
        CannonManager
            .GetInstance()
            .listCannonModel.Where(static cannon =>
                cannon.isUnlock && CannonUpgrade.GetLevelPrice(cannon) <= StageId.NextToPlay.Coins * Change
            )
            .Select(static cannon =>
                (
                    CannonUpgrade.GetLevelPrice(cannon),
                    (Func<UpgradeRefusal>)(() => CannonUpgrade.LevelUpWithCoins(cannon))
                )
            );
}
