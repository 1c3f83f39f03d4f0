namespace Tolvane.QV.Home;

/// <summary>
/// Keeps a button shut until the player has come far enough: it shows a lock and answers with what is missing. Looked at
/// once, since the home screen is made anew after every battle.
/// </summary>
public sealed class FeatureLock : Component
{
    public enum LockType { Level, Star }

    readonly LockType lockType;
    readonly int zoneID = 1, stageID = 1, starUnlock = 1;

    public FeatureLock(int zone, int stage) => (lockType, zoneID, stageID) = (LockType.Level, zone, stage);
    public FeatureLock(int stars) => (lockType, starUnlock) = (LockType.Star, stars);

    public static bool Reached(int zone, int stage) => Player.zoneID > zone || Player.zoneID == zone && Player.stageID >= stage;

    public bool isLock { get; private set; }

    protected override void OnStart()
    {
        isLock = lockType == LockType.Star ? GameStageManager.GetInstance().GetTotalStar() < starUnlock : !Reached(zoneID, stageID);
        if (!isLock || Node is not Pressable button) return;
        button.Clicked = OnButtonClick;
        button.Add(new Image(Signs.Lock, 64) { Anchor = new(0.5f, 0.3f), Solid = false });
    }

    void OnButtonClick() => MainController.GetInstance().ShowAlert("", lockType == LockType.Star
        ? Texts.Of("alert_star_unlock", starUnlock)
        : $"{Texts.Of("alert_unlock")} {new StagePlace(zoneID, stageID).Number}", Signs.Lock);
}

/// <summary>Hides its object until the player has reached a stage.</summary>
public sealed class ShowHideFunctionControl(int zoneID, int stageID) : Component
{
    protected override void OnEnable() { if (!FeatureLock.Reached(zoneID, stageID)) Node.Active = false; }
}
