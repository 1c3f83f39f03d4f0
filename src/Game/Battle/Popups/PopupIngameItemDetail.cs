namespace Tolvane.QV.Battle;

/// <summary>Tells what an in-battle item does and how to use it.</summary>
public sealed class PopupIngameItemDetail : Component
{
    readonly Label lblName = new("", Style.Large), lblDes = new(), lblUsed = new("", Style.Soft);
    readonly Image imgItem = new(null, 180);

    public static Widget Template()
    {
        var detail = new PopupIngameItemDetail();
        return new()
        {
            Components = [detail, new HoldsBattle(), new PopupController { _destroy = false }],
            Children =
            [
                new PopupFrame("battle_item", static () => GamePopupInGameController.instance?.CloseCurrentPopup())
                {
                    Body = new Column { Gap = Style.Gap, Children = [detail.imgItem, detail.lblName, detail.lblDes, detail.lblUsed] },
                },
            ],
        };
    }

    public void SetItemIngameData(SkillItemDBModel row)
    {
        if (GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(row.id) is not { } item) return;
        (lblName.Text, lblDes.Text, lblUsed.Text, imgItem.Sign) = (item.name, item.description, item.howToUsed, item.Image);
    }
}
