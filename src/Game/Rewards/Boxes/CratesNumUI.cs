namespace Tolvane.QV.Rewards;

/// <summary>The way to the boxes from the home screen; it tells how many keys are held.</summary>
public sealed class CratesNumUI : Component
{
    readonly EntryButton button;

    CratesNumUI(Action open) => button = new("chests/chest-4-golden", "home_boxes", open);

    public static Widget Template(Action open)
    {
        var entry = new CratesNumUI(open);
        return new() { Components = [entry], Children = [entry.button] };
    }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += Reload;
        Until(() => PlayerEvents.Instance.MoneyChanged -= Reload);
    }
    protected override void OnEnable() => Reload();
    void Reload() => button.News = DevuriSaveGameManager.instance.treasureSaveData.treasureKey.Values.Sum() is > 0 and var keys ? Numbers.Of(keys) : "";
}
