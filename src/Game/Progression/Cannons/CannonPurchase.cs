namespace Tolvane.QV.Progression;

/// <summary>
/// Sells the next step of a cannon, which is to unlock it or to upgrade it by one level. Also fills the buttons for it.
/// </summary>
static class CannonPurchase
{
    /// <summary>
    /// Sets the text and the price of a button that unlocks a cannon or, if it is already unlocked, buys its next
    /// level.
    /// </summary>
    public static void ShowPrice(PriceButton button, CannonModel cannon)
    {
        (button.Text, button.Kind) = cannon.isUnlock
            ? ("upgrade", ButtonKind.Secondary)
            : ("cannon_unlock", ButtonKind.Primary);
        button.Prices =
        [
            .. cannon.isUnlock
                ? [new(Icons.Research, MPHelper.FormatGameMoney(CannonUpgrade.GetLevelPrice(cannon)))]
                : GetUnlockPrices(cannon),
        ];
        button.IsAffordable = cannon.isUnlock
            ? Player.reSearchPoint >= CannonUpgrade.GetLevelPrice(cannon)
            : CannonUpgrade.GetUnlockRefusal(cannon) == UpgradeRefusal.None;
    }

    /// <summary>
    /// Returns a localised message with the stage that the player must win, or the cannon that the player must unlock,
    /// before this cannon can be unlocked. Returns null if there is no such condition, or if the cannon is already
    /// unlocked.
    /// </summary>
    public static string? GetLockText(CannonModel cannon) =>
        CannonUpgrade.GetUnlockRefusal(cannon) != UpgradeRefusal.Locked ? null
        : CannonUpgrade.HasWonEnoughStages(cannon)
            ? Texts.Localize("cannon_after", Texts.Localize(CannonUpgrade.NextToUnlock!.name))
        : Texts.Localize("alert_pass_level", StageId.FromNumber(cannon.levelUnLock));

    /// <summary>
    /// Returns the price of unlocking a cannon, with one entry for each currency. If it costs nothing, the only entry
    /// has the label "free".
    /// </summary>
    public static IEnumerable<Price> GetUnlockPrices(CannonModel cannon)
    {
        if (CannonUpgrade.IsFreeToUnlock(cannon))
            yield return new(Icons.Research, Texts.Localize("battle_free"));
        foreach (var price in PurchaseConfirmation.GetPrices(cannon.unlockCoins, cannon.unlockGem))
            yield return price;
        if (cannon.unlockResearchPoint > 0)
            yield return new(Icons.Research, MPHelper.FormatGameMoney(cannon.unlockResearchPoint));
    }

    /// <summary>
    /// Returns how many gems the player must pay to unlock a cannon. Returns 0 if the cannon is already unlocked or
    /// can't be unlocked now.
    /// </summary>
    public static int GetUnlockGems(CannonModel cannon) =>
        cannon.isUnlock || CannonUpgrade.GetUnlockRefusal(cannon) != UpgradeRefusal.None ? 0 : cannon.unlockGem;

    /// <summary>
    /// Unlocks a cannon or, if it is already unlocked, buys its next level. Then calls <paramref name="onCompleted"/>
    /// with the result, unless the player cancels the purchase.
    /// </summary>
    public static void UnlockOrUpgrade(CannonModel cannon, Action<UpgradeRefusal> onCompleted) =>
        PurchaseConfirmation.AskToBuy(
            cannon.name,
            GetUnlockGems(cannon),
            () =>
            {
                if (cannon.isUnlock)
                {
                    onCompleted(CannonUpgrade.LevelUp(cannon));
                    return;
                }
                var refusal = CannonUpgrade.Unlock(cannon);
                if (refusal == UpgradeRefusal.None)
                    AnnounceUnlock(cannon);
                onCompleted(refusal);
            }
        );

    /// <summary>
    /// Unlocks a cannon or, if it is already unlocked, buys its next level for VIP tokens. Returns
    /// <see cref="UpgradeRefusal.None"/>, or the reason if the purchase failed.
    /// </summary>
    public static UpgradeRefusal UnlockOrUpgradeWithVipTokens(CannonModel cannon)
    {
        if (cannon.isUnlock)
            return CannonUpgrade.LevelUpWithVipToken(cannon);
        var refusal = CannonUpgrade.UnlockWithVipTokens(cannon);
        if (refusal == UpgradeRefusal.None)
            AnnounceUnlock(cannon);
        return refusal;
    }

    /// <summary>
    /// Shows the player a message about why a cannon couldn't be unlocked or upgraded, for example that research points
    /// are missing. Does nothing for <see cref="UpgradeRefusal.None"/> and <see cref="UpgradeRefusal.Locked"/>.
    /// </summary>
    public static void ShowRefusal(UpgradeRefusal refusal)
    {
        if (refusal == UpgradeRefusal.ResearchPoints)
            MainController.GetInstance().ShowAlertNoResearch("cannon_no_research");
        else
            HeroUpgrade.ShowRefusal(refusal);
    }

    static void AnnounceUnlock(CannonModel cannon) =>
        MainController
            .GetInstance()
            .ShowAlertAutoHide("", Texts.Localize("cannon_unlocked", Texts.Localize(cannon.name)));
}
