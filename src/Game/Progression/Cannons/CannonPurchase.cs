namespace Tolvane.QV.Progression;

/// <summary>The button for a cannon's next step: to unlock it, or to raise it by a level.</summary>
static class CannonPurchase
{
    public static void Show(PriceButton button, CannonModel cannon)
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
        button.Affordable = cannon.isUnlock
            ? Player.reSearchPoint >= CannonUpgrade.GetLevelPrice(cannon)
            : CannonUpgrade.CheckUnlock(cannon) == UpgradeRefusal.None;
    }

    /// <summary>Why it can't be had yet.</summary>
    public static string GetLockText(CannonModel cannon) =>
        Texts.Localize("alert_pass_level", StageId.FromNumber(cannon.levelUnLock));

    public static IEnumerable<Price> GetUnlockPrices(CannonModel cannon)
    {
        if (CannonUpgrade.IsFree(cannon))
            yield return new(Icons.Research, Texts.Localize("battle_free"));
        foreach (var price in PurchaseConfirmation.GetPrices(cannon.unlockCoins, cannon.unlockGem))
            yield return price;
        if (cannon.unlockResearchPoint > 0)
            yield return new(Icons.Research, MPHelper.FormatGameMoney(cannon.unlockResearchPoint));
    }

    /// <summary>Gems that its next step takes, if it can be had.</summary>
    public static int GetGemPrice(CannonModel cannon) =>
        cannon.isUnlock || CannonUpgrade.CheckUnlock(cannon) != UpgradeRefusal.None ? 0 : cannon.unlockGem;

    public static void BuyNextStep(CannonModel cannon, Action<UpgradeRefusal> answer) =>
        PurchaseConfirmation.Ask(
            cannon.name,
            GetGemPrice(cannon),
            () =>
            {
                if (cannon.isUnlock)
                {
                    answer(CannonUpgrade.LevelUp(cannon));
                    return;
                }
                var refusal = CannonUpgrade.Unlock(cannon);
                if (refusal == UpgradeRefusal.None)
                    AnnounceUnlock(cannon);
                answer(refusal);
            }
        );

    public static UpgradeRefusal BuyNextStepWithTickets(CannonModel cannon)
    {
        if (cannon.isUnlock)
            return CannonUpgrade.LevelUpWithVipToken(cannon);
        var refusal = CannonUpgrade.UnlockWithVipTokens(cannon);
        if (refusal == UpgradeRefusal.None)
            AnnounceUnlock(cannon);
        return refusal;
    }

    /// <summary>Who lacks the points may not know that coins do it in a battle.</summary>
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
