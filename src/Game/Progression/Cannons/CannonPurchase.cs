namespace Tolvane.QV.Progression;

/// <summary>
/// Sells the next step of a cannon, which is to unlock it or to upgrade it by one level. Also fills the buttons for it.
/// </summary>
static class CannonPurchase
{
    /// <summary>Shows the price of a cannon's next step on a button.</summary>
    public static void ShowNextStep(PriceButton button, CannonModel cannon)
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

    /// <summary>Returns the text that names the stage that unlocks the cannon.</summary>
    public static string GetLockText(CannonModel cannon) =>
        Texts.Localize("alert_pass_level", StageId.FromNumber(cannon.levelUnLock));

    /// <summary>Returns the prices to show for unlocking a cannon, or a single entry with the text "free".</summary>
    public static IEnumerable<Price> GetUnlockPrices(CannonModel cannon)
    {
        if (CannonUpgrade.IsFree(cannon))
            yield return new(Icons.Research, Texts.Localize("battle_free"));
        foreach (var price in PurchaseConfirmation.GetPrices(cannon.unlockCoins, cannon.unlockGem))
            yield return price;
        if (cannon.unlockResearchPoint > 0)
            yield return new(Icons.Research, MPHelper.FormatGameMoney(cannon.unlockResearchPoint));
    }

    /// <summary>
    /// Returns the price of a cannon's next step in gems. Returns 0 for a level, or if the player can't unlock the
    /// cannon now.
    /// </summary>
    public static int GetGemPrice(CannonModel cannon) =>
        cannon.isUnlock || CannonUpgrade.GetUnlockRefusal(cannon) != UpgradeRefusal.None ? 0 : cannon.unlockGem;

    /// <summary>Unlocks a cannon or buys its next level. Asks for confirmation first if that costs gems.</summary>
    /// <param name="completed">Called with the result, unless the player cancels.</param>
    public static void BuyNextStep(CannonModel cannon, Action<UpgradeRefusal> completed) =>
        PurchaseConfirmation.Ask(
            cannon.name,
            GetGemPrice(cannon),
            () =>
            {
                if (cannon.isUnlock)
                {
                    completed(CannonUpgrade.LevelUp(cannon));
                    return;
                }
                var refusal = CannonUpgrade.Unlock(cannon);
                if (refusal == UpgradeRefusal.None)
                    AnnounceUnlock(cannon);
                completed(refusal);
            }
        );

    /// <summary>Unlocks a cannon or buys its next level with VIP tokens.</summary>
    public static UpgradeRefusal BuyNextStepWithTickets(CannonModel cannon)
    {
        if (cannon.isUnlock)
            return CannonUpgrade.LevelUpWithVipToken(cannon);
        var refusal = CannonUpgrade.UnlockWithVipTokens(cannon);
        if (refusal == UpgradeRefusal.None)
            AnnounceUnlock(cannon);
        return refusal;
    }

    /// <summary>
    /// Shows why a purchase failed. If research points are missing, the message adds that coins can pay for levels
    /// during a battle.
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
