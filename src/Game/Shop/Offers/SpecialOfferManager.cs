using System.Globalization;
using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Shop;

/// <summary>The special offers of the current period. They outlive the game's end, and others come when it is over.</summary>
public sealed class SpecialOfferManager
{
    const char Separator = '#';

    readonly ListSpecialOfferModel design = FileUtils.LoadJsonFile<ListSpecialOfferModel>("SpecialPack");
    readonly SpecialOfferDBModel row =
        PlayerManager.GetInstance().ds.connection.Find<SpecialOfferDBModel>(1) ?? new() { id = 1 };

    public static SpecialOfferManager GetInstance() => Singletons.Get<SpecialOfferManager>();

    /// <summary>Seconds until others come.</summary>
    public double Left =>
        SavedDate.TryParsePast(row.timeCreate, Now, out var begun)
            ? Math.Max(0, design.timeReset - (Now - begun).TotalSeconds)
            : 0;

    /// <summary>Draws others when the time of the last is over, and tells what is offered now.</summary>
    public IReadOnlyList<SpecialOfferModel> GetCurrentOffers()
    {
        if (Left == 0)
            Draw();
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

    void Draw()
    {
        var drawn = design
            .listSpecialModel.Where(IsUsable)
            .OrderBy(static _ => GameRandom.Range(0, int.MaxValue))
            .Take(design.numbItem);
        row.timeCreate = SavedDate.Format(Now);
        row.listItem = string.Join(Separator, drawn.Select(static offer => offer.id));
        PlayerManager.GetInstance().SaveRow(row);
    }

    /// <summary>Each ally comes once, and cards only for heroes whom the player has.</summary>
    static bool IsUsable(SpecialOfferModel offer) =>
        offer.items.bonusItemTypes switch
        {
            Kind.AllyHero => !Owned.listAllyHeroesDB.Values.Any(ally => ally.charID == offer.items.itemID),
            Kind.MainHero => Owned.GetMainHeroWithId(offer.items.itemID) is not null,
            _ => true,
        };
}
