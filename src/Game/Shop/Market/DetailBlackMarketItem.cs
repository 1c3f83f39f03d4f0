namespace Tolvane.QV.Shop;

/// <summary>Everything about an offer of the black market, before it is bought.</summary>
public sealed class DetailBlackMarketItem : BasePopup
{
    const float Cell = 240;

    readonly PopupFrame frame;
    readonly Column about = new() { Gap = Style.Gap, Across = null };
    readonly PriceButton btnBuy = new("buy") { Kind = ButtonKind.Primary, Width = 440, Height = 150 };

    public DetailBlackMarketItem() => frame = new("", Close) { Body = about, Buttons = [btnBuy] };

    protected override Widget Build() => frame;

    public void ShowGameItemDetail(MarketOffer offer, Action buy)
    {
        if (offer.Reward.View is not { } view) return;
        frame.Ribbon.Title.Text = view.Name;
        about.Add(new BonusItemUI(view, Cell));
        if (Game.GetItemWithId(offer.Reward.Id) is { itemType: not ItemType.Material } item)
        {
            var detail = new GameItemDetail();
            detail.SetItemDetail(item);
            about.Add(new Label(item.description, Style.Soft));
            about.Add(new Well { Children = [detail] });
            about.Add(new Label(HeroItems.Carriers(item), Style.Soft));
        }
        else about.Add(new Label(view.About(), Style.Body));
        btnBuy.Prices = [ItemBlackMarketUI.PriceOf(offer)];
        btnBuy.Clicked = () => { Close(); buy(); };
    }
}
