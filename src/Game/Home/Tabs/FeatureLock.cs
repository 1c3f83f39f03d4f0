namespace Tolvane.QV.Home;

/// <summary>
/// Keeps a button shut until its feature opens: it shows a lock and answers with what is missing. Looked at once, since the
/// home screen is made anew after every battle.
/// </summary>
public sealed class FeatureLock(Feature feature) : Component
{
    public bool isLock { get; private set; }

    protected override void OnStart()
    {
        isLock = !Opens.IsOpen(feature);
        if (!isLock || Node is not Pressable button) return;
        button.Clicked = () => MainController.GetInstance().ShowAlert("", Opens.Missing(feature), Signs.Lock);
        button.Add(new Image(Signs.Lock, 64) { Anchor = new(0.5f, 0.3f), Solid = false });
    }
}

/// <summary>Hides its object until its feature opens.</summary>
public sealed class ShowHideFunctionControl(Feature feature) : Component
{
    protected override void OnEnable() { if (!Opens.IsOpen(feature)) Node.Active = false; }
}
