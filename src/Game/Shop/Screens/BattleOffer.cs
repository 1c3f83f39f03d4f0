namespace Tolvane.QV.Shop;

/// <summary>The offer that runs out first, on a quiet card below a victory. Nothing opens by itself there.</summary>
public static class BattleOffer
{
    const int Every = 3;
    const float Width = 560, Below = 290;

    static readonly Stored<int> wins = Stored.Run("OfferWins", 0);

    /// <summary>After every third. Who has lost has other worries.</summary>
    public static void AddTo(PopupFrame result)
    {
        if (++wins.Value % Every != 0) return;
        if (HomeEntries.At(HomePlace.Offers).FirstOrDefault(static entry => entry.Clock() != "") is { } offer)
            result.Add(new HomeCard(offer) { Width = Width, Anchor = new(0.5f, 1), Margin = new(0, 0, 0, -Below) });
    }
}
