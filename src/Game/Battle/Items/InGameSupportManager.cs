namespace Tolvane.QV.Battle;

/// <summary>Lets the player place barriers on the field during a battle.</summary>
public sealed class InGameSupportManager(BarrierInGameUI[] listBarrier) : Component
{
    public static InGameSupportManager? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly Node barrierTemd = BarrierTemdUI.CreateNode();

    protected override void OnCreate()
    {
        instance = this;
        Node.Add(barrierTemd);
    }

    /// <summary>
    /// Lets the player place a barrier on the field. If <paramref name="isDragged"/> is true, the player is already
    /// dragging it.
    /// </summary>
    public void ShowBarrier(int barrierID, bool isDragged) =>
        barrierTemd.GetRequired<BarrierTemdUI>().SetBarrierID(barrierID, isDragged);

    /// <summary>
    /// Takes a barrier that the player has placed from the stock, or its price. Returns false if the player can't pay.
    /// </summary>
    public bool FinishBuyBarrier(int barrierID) =>
        Array.Find(listBarrier, button => button.barrierID == barrierID) is { } button && button.FinishBuyBarrier();
}
