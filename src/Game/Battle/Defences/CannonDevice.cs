namespace Tolvane.QV.Battle;

/// <summary>
/// Something on the field that is as strong as one of the player's cannons, and perhaps as the heroes together. It is there as
/// soon as its cannon is unlocked, also in the middle of a battle.
/// </summary>
public abstract class CannonDevice(int cannonID) : Component
{
    /// <summary>What a hit of it does, as strong as it was when it was last asked for.</summary>
    public readonly Hit _heroDataModel = new();

    static CannonManager Cannons => CannonManager.GetInstance();
    public CannonModel _cannonModel { get; } = Cannons.listCannonModel.Find(cannon => cannon.id == cannonID) ?? new();

    protected override void OnCreate()
    {
        Cannons.Changed += OnCannonChanged;
        AddCleanup(() => Cannons.Changed -= OnCannonChanged);
    }

    protected override void OnEnable() => Node.Active = _cannonModel.isUnlock;

    void OnCannonChanged(CannonModel changed)
    {
        if (changed != _cannonModel || Node.Active)
            return;
        Node.Active = true;
        Effects.Show(Effects.Arrival, Node.WorldPosition);
    }

    /// <summary>Heroes and cannons grow during a battle.</summary>
    public Hit ReloadCannonData()
    {
        _heroDataModel.GetCannonData(_cannonModel);
        if (_cannonModel.UsesTeamDamage && CastleIngameController.GetInstance() is { } castle)
            _heroDataModel.damage *= castle.heroDPS / 100;
        return _heroDataModel;
    }
}
