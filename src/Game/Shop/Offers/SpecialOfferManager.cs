using System.Globalization;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>
/// The special offers. All are replaced after a fixed time. They are saved, so they stay the same when the game is
/// restarted.
/// </summary>
public sealed class SpecialOfferManager
{
    const char Separator = '#';

    readonly ListSpecialOfferModel design = FileUtils.LoadJsonFile<ListSpecialOfferModel>("SpecialPack");
    readonly SpecialOfferDBModel row =
        PlayerManager.GetInstance().ds.connection.Find<SpecialOfferDBModel>(1) ?? new() { id = 1 };

    public static SpecialOfferManager GetInstance() => Singletons.Get<SpecialOfferManager>();

    /// <summary>The number of seconds until all special offers are replaced.</summary>
    public double SecondsLeft =>
        SavedDate.TryParsePastDate(row.timeCreate, Now, out var startTime)
            ? Math.Max(0, design.timeReset - (Now - startTime).TotalSeconds)
            : 0;

    /// <summary>
    /// Returns the current special offers that the player can use. If their time is over, first selects new ones at
    /// random.
    /// </summary>
    public IReadOnlyList<SpecialOfferModel> GetCurrentOffers()
    {
        if (SecondsLeft == 0)
            DrawOffers();
        return
        [
            .. row.listItem!.Split(Separator)
                .Select(id =>
                    design.listSpecialModel.Find(offer => offer.id.ToString(CultureInfo.InvariantCulture) == id)
                )
                .OfType<SpecialOfferModel>()
                .Where(IsUsable),
        ];
    }

    void DrawOffers()
    {
        var drawn = design
            .listSpecialModel.Where(IsUsable)
            .OrderBy(static _ => GameRandom.Range(0, int.MaxValue))
            .Take(design.numbItem);
        row.timeCreate = SavedDate.Format(Now);
        row.listItem = string.Join(Separator, drawn.Select(static offer => offer.id));
        PlayerManager.GetInstance().SaveRow(row);
    }

    /// <summary>
    /// Returns whether the reward of an offer is useful to the player. False for an ally that the player already has,
    /// and for cards of a hero that the player doesn't have or who already has all stars.
    /// </summary>
    static bool IsUsable(SpecialOfferModel offer) =>
        offer.items.bonusItemTypes switch
        {
            Kind.AllyHero => !Owned.listAllyHeroesDB.Values.Any(ally => ally.charID == offer.items.itemID),
            Kind.MainHero => Owned.GetMainHeroWithId(offer.items.itemID) is { } hero
                && HeroUpgrade.FindNextEvolution(hero) is not null,
            _ => true,
        };
}
