namespace Tolvane.QV.Battle;

/// <summary>The preview of a barrier that the player is placing on the field.</summary>
public sealed class BarrierTemdUI : PlacementPreview
{
    protected override Sprite PreviewSprite { get; } = new() { Origin = BarrierControl.ImageOrigin };
    protected override float MinY => -2;

    /// <summary>The ID of the barrier that is being placed.</summary>
    public int barrierID { get; private set; }

    /// <summary>
    /// Creates the preview for placing barriers and returns its node. It is hidden until the player places a barrier.
    /// </summary>
    public static Node CreateNode()
    {
        var preview = new BarrierTemdUI();
        return new("BarrierGhost")
        {
            Active = false,
            Components = [preview],
            Children = [preview.PreviewSprite],
        };
    }

    /// <summary>Starts to place a barrier, or cancels it if the player taps the same button again.</summary>
    /// <param name="barrierId">The ID of the barrier: 1 for wood, 2 for iron.</param>
    /// <param name="isHeld">Whether the player still holds the button, to drag the barrier onto the field.</param>
    public void SetBarrierID(int barrierId, bool isHeld)
    {
        // A tap on the other button selects that barrier instead. Only a tap on the same button cancels.
        if (barrierId != barrierID)
            Node.Active = false;
        barrierID = barrierId;
        PreviewSprite.Picture = BarrierControl.GetPicture(barrierId, 1);
        PreviewSprite.Width = BarrierControl.GetWidth(barrierId);
        StartOrCancelPlacing(isHeld);
    }

    protected override void PlaceObject(Vector2 position)
    {
        if (InGameSupportManager.instance is { } manager && manager.FinishBuyBarrier(barrierID))
            BarrierControl.SpawnWithEffects(barrierID, position);
    }
}
