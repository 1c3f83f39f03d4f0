namespace Tolvane.QV.Campaign;

/// <summary>The cannons of somebody who unlocks each as soon as he may, and raises them in battle for small change.</summary>
static class Gunners
{
    /// <summary>The part of a win's coins that one level may cost.</summary>
    const double Change = 0.03;

    public static void Raise()
    {
        while (CannonUpgrade.Next is { } next && CannonUpgrade.IsOpen(next))
        {
            Purse.Add(next.unlockCoins, next.unlockGem);
            if (CannonUpgrade.Unlock(next) != Refusal.None) break;
        }
        foreach (var cannon in CannonManager.GetInstance().listCannonModel.Where(static cannon => cannon.isUnlock))
            while (CannonUpgrade.Price(cannon) is var price && price <= StagePlace.Next.Coins * Change)
            {
                Purse.Add(price);
                if (CannonUpgrade.RaiseForCoins(cannon) != Refusal.None) return;
            }
    }
}
