namespace Tolvane.QV.Frame;

/// <summary>A dark and silent window under which the battle goes on unseen.</summary>
public sealed class PopupSaveBatteryUI : BasePopup
{
    const double Look = 1;

    readonly Label status = new("", Style.Value) { Literal = true };
    Camera? mainCamera;

    /// <summary>How far the battle is; asked again and again.</summary>
    public Func<string> Status { get; set; } = static () => "";

    public override bool FillsWindow => true;
    public override bool PausesGame => false;

    protected override Widget Build() =>
        new()
        {
            Children =
            [
                new DimOverlay(Close) { Color = Color.Black },
                new Column
                {
                    Gap = 40,
                    Anchor = new(0.5f, 0.5f),
                    Touchable = false,
                    Children = [new Image("noto:crescent-moon", 200), new Label("save_battery", Style.Title), status],
                },
            ],
        };

    protected override void OnStart() => Repeat(0, Look, () => status.Text = Status());

    protected override void OnEnable()
    {
        Audio.Volume = 0;
        mainCamera = Camera.Main;
        // Only its picture goes: what lies in a hidden camera would stop.
        mainCamera?.Alpha = 0;
    }

    protected override void OnDisable()
    {
        Audio.Volume = PlayerPreferDefined.VOLUME.Value;
        mainCamera.IfAlive()?.Alpha = 1;
    }
}
