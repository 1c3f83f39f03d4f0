namespace Tolvane.QV.Items;

/// <summary>Shows what has just been made: how rare it is, and what it is best at.</summary>
public sealed class PopupCraftReward : BasePopup
{
    readonly ItemCell imgItemIcon = new(side: 300) { Anchor = new(0.5f, 0.5f) };
    readonly Label txtRarity = new("", Style.Title), txtItemName = new("craft_made", Style.Large);
    readonly GameItemDetail stat = new(most: 1) { Width = 400 };

    protected override Widget Build() => new PopupFrame("reward_got", Close)
    {
        Body = new Column
        {
            Gap = 20,
            Children = [new Widget { Width = 560, Height = 420, Children = [new Rays("#FFE9A0") { Width = 560, Height = 560, Anchor = new(0.5f, 0.5f) }, imgItemIcon] }, txtRarity, txtItemName, stat],
        },
        Buttons = [new PrimaryButton("reward_take") { Width = 440, Height = 144, Clicked = Close }],
    };

    public void UpdateData(ItemModel item)
    {
        (imgItemIcon.Sign, imgItemIcon.Slanted, imgItemIcon.Rarity) = (item.sprItem, item.itemType == ItemType.Weapon, (Rarity)item.gameItemType);
        (txtRarity.Text, txtRarity.Color) = (item.gameItemType.ToString(), Style.Rarities[(int)item.gameItemType]);
        txtItemName.Values = [Texts.Of(item.name)];
        stat.Active = item.itemType != ItemType.Material;
        if (stat.Active) stat.SetItemDetail(item);
    }
}
