namespace Tolvane.QV.Battle;

/// <summary>
/// The gas tank, which the player places on the field. A tank that was bought stays in the stock until it is placed.
/// </summary>
public sealed class SkillGastankControl : SkillControl
{
    protected override int GemPrice => gemPrize;
    public override bool CanDrag => IsReady && Stock > 0;

    protected override bool LimitsVideos => false;

    protected override void Use() => StartPlacing(isDragged: false);

    protected override void Buy() =>
        BuyForGems(
            GemPrice,
            () =>
            {
                InCreaseSkillNumb(1);
                StartPlacing(isDragged: false);
            }
        );

    public override void StartPlacing(bool isDragged) =>
        InGameSkillManager.instance?.gastankTemdControl.ShowGasTank(this, isDragged);

    /// <summary>Drops a gas tank from the player's stock at a position on the field.</summary>
    public void DropGastank(Vector2 position)
    {
        InCreaseSkillNumb(-1);
        StartCooldown();
        GasTankControl.ShowDropGastank(position);
    }

    protected override void EndVideoAds() => InCreaseSkillNumb(1);
}
