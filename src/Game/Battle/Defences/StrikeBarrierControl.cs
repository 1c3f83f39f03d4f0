namespace Tolvane.QV.Battle;

/// <summary>Spikes on the castle wall: who hurts the castle takes a part of the damage back.</summary>
public sealed class StrikeBarrierControl() : CannonDevice(6)
{
    protected override bool FollowsTeam => false;
    public bool isActive => _cannonModel is { isUnlock: true };
    /// <summary>Its damage is the percentage that goes back.</summary>
    public HeroDataModel GetHeroDataModel() => _heroDataModel;

    public static Node Template() => new("StrikeBarrier")
    {
        Position = new(0, Field.WallTop + 0.1f),
        Components = [new StrikeBarrierControl()],
        Children = [.. new[] { -2.44f, 0, 2.44f }.Select(static x => new Sprite(Art.Get("defences/06-strike-barrier"), 1.3f) { Position = new(x, 0) })],
    };
}
