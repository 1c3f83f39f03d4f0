namespace Tolvane.QV.Modes;

/// <summary>A black screen without sound that saves power while the battle continues.</summary>
public sealed class PopupSaveBatteryUI : BasePopup
{
    const double UpdateSeconds = 1;

    /// <summary>The number of frames per second while the screen is dark. Even black frames need power.</summary>
    const int FrameRate = 30;

    static readonly Key[] keys = Enum.GetValues<Key>();

    readonly Label status = new("", Style.Value) { IsLiteral = true };
    Camera? mainCamera;

    /// <summary>A callback that returns the progress of the battle as text. Called every second.</summary>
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
                    IsTouchable = false,
                    Children = [new Image("noto:crescent-moon", 200), new Label("save_battery", Style.Title), status],
                },
            ],
        };

    protected override void OnStart() => Repeat(0, UpdateSeconds, () => status.Text = Status());

    protected override void OnFrame()
    {
        // A key closes the popup like a tap. Consume it, so that it has no effect on the battle. Also close when another
        // popup needs the keys, such as the pause menu after the player has switched to another window.
        if (PopupManager.Top != this || keys.Any(Input.ConsumeKeyPress))
            Close();
    }

    protected override void OnEnable()
    {
        Audio.Volume = 0;
        Time.TargetFrameRate = FrameRate;
        mainCamera = Camera.Main;
        // Make the camera transparent instead of inactive, because the battle in it would stop.
        mainCamera?.Alpha = 0;
        // Otherwise, the black screen would fade to an empty battlefield.
        Closed += ShowBattle;
    }

    protected override void OnDisable()
    {
        Audio.Volume = PlayerPreferDefined.VOLUME.Value;
        Time.TargetFrameRate = PlayerPreferDefined.FrameRate;
        ShowBattle();
    }

    void ShowBattle() => mainCamera.IfAlive()?.Alpha = 1;
}
