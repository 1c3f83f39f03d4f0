namespace Tolvane.QV.Battle;

/// <summary>Something before the castle that is as strong as one of the player's cannons; without that cannon it is not there.</summary>
public abstract class CannonDevice(int cannonID) : Component
{
    const float LoadsAfter = 4;

    public readonly HeroDataModel _heroDataModel = new() { damage = 100 };
    public CannonModel? _cannonModel { get; private set; }
    protected virtual bool FollowsTeam => true;

    protected override void OnEnable()
    {
        _cannonModel = CannonManager.GetInstance().listCannonModel.Find(cannon => cannon.id == cannonID);
        // The heroes, whose strength may count, take their places first.
        if (_cannonModel is { isUnlock: true }) Delay(LoadsAfter, ReloadCannonData); else Node.Active = false;
    }

    public virtual void ReloadCannonData()
    {
        if (_cannonModel is not { } cannon) return;
        _heroDataModel.GetCannonData(cannon);
        if (FollowsTeam && CastleIngameController.GetInstance() is { } castle && cannon.evolutionList[cannon.evolutionLevel - 1].damageType == DamageType.TeamPercent)
            _heroDataModel.damage = castle.heroDPS * _heroDataModel.damage / 100;
    }
}
