namespace Tolvane.QV.Battle;

/// <summary>A barrier on its way from the bar to the field.</summary>
public sealed class BarrierTemdUI : PlacementPreview
{
    protected override Sprite Picture { get; } = new() { Origin = BarrierControl.ImageOrigin };
    protected override float MinY => -2;

    public int barrierID { get; private set; }

    public static Node CreateNode()
    {
        var ghost = new BarrierTemdUI();
        return new("BarrierGhost")
        {
            Active = false,
            Components = [ghost],
            Children = [ghost.Picture],
        };
    }

    public void SetBarrierID(int barrier, bool held)
    {
        // A tap on the other kind takes that one instead; only the same is put back.
        if (barrier != barrierID)
            Node.Active = false;
        barrierID = barrier;
        Picture.Picture = BarrierControl.GetPicture(barrier, 1);
        Picture.Width = BarrierControl.GetWidth(barrier);
        StartPlacing(held);
    }

    protected override void Drop(Vector2 at)
    {
        if (InGameSupportManager.instance is { } supports && supports.FinishBuyBarrier(barrierID))
            BarrierControl.SpawnWithEffects(barrierID, at);
    }
}
