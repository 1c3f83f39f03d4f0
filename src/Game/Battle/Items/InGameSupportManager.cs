namespace Tolvane.QV.Battle;

/// <summary>The barriers that the player sets up during a battle.</summary>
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

    public void ShowBarrier(int barrierID, bool held) =>
        barrierTemd.GetRequired<BarrierTemdUI>().SetBarrierID(barrierID, held);

    public bool FinishBuyBarrier(int barrierID) =>
        Array.Find(listBarrier, button => button.barrierID == barrierID) is { } button && button.FinishBuyBarrier();
}
