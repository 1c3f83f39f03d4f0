namespace Tolvane.QV.Modes;

/// <summary>Opens the power-saving popup if the player is inactive for two minutes. The battle continues.</summary>
sealed class PowerSaving : Component
{
    const float IdleSeconds = 120;
    const float WatchedSeconds = 60;

    static PowerSaving? instance
    {
        get => field.IfAlive();
        set;
    }

    /// <summary>Whether the player has moved the mouse or touched the screen in the last minute.</summary>
    public static bool IsPlayerPresent => instance is { idle: < WatchedSeconds };

    float idle;
    Vector2? pointer;

    protected override void OnCreate() => instance = this;

    protected override void OnFrame()
    {
        var moved = pointer != Input.PointerPosition;
        idle = moved || Input.Touches.Count > 0 ? 0 : idle + Time.RealDelta;
        pointer = Input.PointerPosition;
        if (idle < IdleSeconds || Time.Scale == 0)
            return;
        idle = 0;
        if (PlayerPreferDefined.AUTO_SAFE_MODE.Value && PopupManager.Top is not PopupSaveBatteryUI)
            PopupManager.Open<PopupSaveBatteryUI>().Status = Status;
    }

    static string Status() =>
        DevuriEndlessManager.Instance is { } waves
            ? Texts.Localize(
                "Power_Saving_Status",
                EndlessRun.SavedRun.numbKm,
                waves.curWave,
                waves.currentLevel.listWaveLevel.Count
            )
            : "";
}
