namespace Tolvane.QV.Battle;

/// <summary>The gas tank is dragged from its button to its place on the field.</summary>
public sealed class SkillGastankControl : SkillControl, IDrag
{
    protected override int GemPrice => gemPrize;

    public override void Press()
    {
        if (canUsedSkill) MainController.GetInstance().ShowAlertAutoHide("", "battle_item_use_drag"); else InfoAction();
    }

    bool IDrag.TakesWay(Vector2 _way) => canUsedSkill && Playing;
    void IDrag.OnDragStart(Touch _touch) => UsedSkill();

    /// <summary>A bought tank lies in the stock until it is dropped.</summary>
    public override void UsedSkill()
    {
        if (!canUsedSkill) return;
        if (_skillItemDBModel.numb == 0)
        {
            if (!BuyForGems(GemPrice)) return;
            InCreaseSkillNumb(1);
        }
        InGameSkillManager.instance?.gastankTemdControl.ShowGasTank(this);
    }
    public void DropGastank(Vector2 postion)
    {
        InCreaseSkillNumb(-1);
        CoolDown();
        GasTankControl.ShowDropGastank(postion);
    }
    protected override bool CountsVideos => false;
    protected override void EndVideoAds() => InCreaseSkillNumb(1);
}
