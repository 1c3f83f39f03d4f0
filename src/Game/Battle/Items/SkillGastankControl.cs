namespace Tolvane.QV.Battle;

/// <summary>The gas tank is set up at a place on the field. A bought one lies in the stock until it is dropped.</summary>
public sealed class SkillGastankControl : SkillControl
{
    protected override int GemPrice => gemPrize;
    public override bool MayDrag => Ready && Stock > 0;

    protected override void Use() => Place(held: false);

    protected override void Buy() =>
        BuyForGems(
            GemPrice,
            () =>
            {
                InCreaseSkillNumb(1);
                Place(held: false);
            }
        );

    public override void Place(bool held) => InGameSkillManager.instance?.gastankTemdControl.ShowGasTank(this, held);

    public void DropGastank(Vector2 postion)
    {
        InCreaseSkillNumb(-1);
        CoolDown();
        GasTankControl.ShowDropGastank(postion);
    }

    protected override void EndVideoAds() => InCreaseSkillNumb(1);
}
