namespace Tolvane.QV.Battle;

/// <summary>Tells what an in-battle item does and how to use it.</summary>
public sealed class PopupIngameItemDetail : BasePopup
{
    readonly Label lblName = new("", Style.Large), lblDes = new(), lblUsed = new("", Style.Soft);
    readonly Image imgItem = new(null, 180);

    public override bool HoldsTime => true;
    protected override Widget Build() => new PopupFrame("battle_item", Close)
    {
        Body = new Column { Gap = Style.Gap, Children = [imgItem, lblName, lblDes, lblUsed] },
    };

    public void SetItemIngameData(SkillItemDBModel row)
    {
        if (GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(row.id) is not { } item) return;
        (lblName.Text, lblDes.Text, lblUsed.Text, imgItem.Sign) = (item.name, item.description, item.howToUsed, item.Image);
    }
}
