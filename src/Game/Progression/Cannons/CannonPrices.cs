namespace Tolvane.QV.Progression;

/// <summary>The button for a cannon's next step: to unlock it, or to raise it by a level.</summary>
static class CannonPrices
{
    public static void Show(PriceButton button, CannonModel cannon)
    {
        (button.Text, button.Kind) = cannon.isUnlock
            ? ("upgrade", ButtonKind.Secondary)
            : ("cannon_unlock", ButtonKind.Primary);
        button.Prices =
        [
            .. cannon.isUnlock
                ? [new(Signs.Research, MPHelper.FormatGameMoney(CannonUpgrade.Price(cannon)))]
                : ToUnlock(cannon),
        ];
        button.Affordable = cannon.isUnlock
            ? Player.reSearchPoint >= CannonUpgrade.Price(cannon)
            : CannonUpgrade.Missing(cannon) == Refusal.None;
    }

    /// <summary>Why it can't be had yet.</summary>
    public static string LockOf(CannonModel cannon) => Texts.Of("alert_pass_level", StagePlace.Of(cannon.levelUnLock));

    public static IEnumerable<Price> ToUnlock(CannonModel cannon)
    {
        if (CannonUpgrade.IsFree(cannon))
            yield return new(Signs.Research, Texts.Of("battle_free"));
        foreach (var price in GemQuestion.Prices(cannon.unlockCoins, cannon.unlockGem))
            yield return price;
        if (cannon.unlockResearchPoint > 0)
            yield return new(Signs.Research, MPHelper.FormatGameMoney(cannon.unlockResearchPoint));
    }

    /// <summary>Gems that its next step takes, if it can be had.</summary>
    public static int Gems(CannonModel cannon) =>
        cannon.isUnlock || CannonUpgrade.Missing(cannon) != Refusal.None ? 0 : cannon.unlockGem;

    public static void Pay(CannonModel cannon, Action<Refusal> answer) =>
        GemQuestion.Ask(
            cannon.name,
            Gems(cannon),
            () =>
            {
                if (cannon.isUnlock)
                {
                    answer(CannonUpgrade.Raise(cannon));
                    return;
                }
                var refusal = CannonUpgrade.Unlock(cannon);
                if (refusal == Refusal.None)
                    Welcome(cannon);
                answer(refusal);
            }
        );

    public static Refusal PayWithTickets(CannonModel cannon)
    {
        if (cannon.isUnlock)
            return CannonUpgrade.RaiseForVipToken(cannon);
        var refusal = CannonUpgrade.UnlockForVipTokens(cannon);
        if (refusal == Refusal.None)
            Welcome(cannon);
        return refusal;
    }

    /// <summary>Who lacks the points may not know that coins do it in a battle.</summary>
    public static void Explain(Refusal refusal)
    {
        if (refusal == Refusal.ResearchPoints)
            MainController.GetInstance().ShowAlertNoResearch("cannon_no_research");
        else
            HeroUpgrade.Explain(refusal);
    }

    static void Welcome(CannonModel cannon) =>
        MainController.GetInstance().ShowAlertAutoHide("", Texts.Of("cannon_unlocked", Texts.Of(cannon.name)));
}
