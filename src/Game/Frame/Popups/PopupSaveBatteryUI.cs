namespace Tolvane.QV.Frame;

/// <summary>A dark and silent window under which the battle goes on unseen.</summary>
public sealed class PopupSaveBatteryUI : BasePopup
{
    Camera? mainCamera;

    public override bool IsPage => true;

    protected override Widget Build() => new()
    {
        Children =
        [
            new Dim(Close) { Color = Color.Black },
            new Column { Gap = 40, Anchor = new(0.5f, 0.5f), Touchable = false, Children = [new Image("noto:crescent-moon", 200), new Label("save_battery", Style.Title)] },
        ],
    };

    protected override void OnEnable()
    {
        Audio.Volume = 0;
        mainCamera = Camera.Main;
        // Only its picture goes: what lies in a hidden camera would stop.
        mainCamera?.Alpha = 0;
    }
    protected override void OnDisable()
    {
        Audio.Volume = 1;
        mainCamera.Alive()?.Alpha = 1;
    }
}
