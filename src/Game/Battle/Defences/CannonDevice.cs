namespace Tolvane.QV.Battle;

/// <summary>
/// The base class of the player's cannons and traps in a battle. Each is visible as soon as the player has unlocked it,
/// even during the battle.
/// </summary>
/// <param name="cannonID">The ID of the cannon.</param>
public abstract class CannonDevice(int cannonID) : Component
{
    /// <summary>
    /// The damage and the effects of a hit by the cannon, as of the last call of <see cref="ReloadCannonData"/>.
    /// </summary>
    public readonly Hit _heroDataModel = new();

    static CannonManager Cannons => CannonManager.GetInstance();

    /// <summary>The cannon with its current level.</summary>
    public CannonModel _cannonModel { get; } = Cannons.listCannonModel.Find(cannon => cannon.id == cannonID) ?? new();

    protected override void OnCreate()
    {
        Cannons.Changed += OnCannonChanged;
        AddCleanup(() => Cannons.Changed -= OnCannonChanged);
    }

    protected override void OnEnable() => Node.Active = _cannonModel.isUnlock;

    void OnCannonChanged(CannonModel cannon)
    {
        if (cannon != _cannonModel || Node.Active)
            return;
        Node.Active = true;
        Effects.Show(Effects.Arrival, Node.WorldPosition);
    }

    /// <summary>
    /// Updates and returns the damage and the effects of a hit. Call it for each shot, because heroes and cannons can
    /// be upgraded during the battle.
    /// </summary>
    public Hit ReloadCannonData()
    {
        _heroDataModel.GetCannonData(_cannonModel);
        if (_cannonModel.UsesTeamDamage && CastleIngameController.GetInstance() is { } castle)
            _heroDataModel.damage *= castle.heroDPS / 100;
        return _heroDataModel;
    }
}
