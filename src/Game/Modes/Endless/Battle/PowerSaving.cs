namespace Tolvane.QV.Modes;

/// <summary>Opens the power-saving popup if the player is inactive for two minutes. The battle continues.</summary>
sealed class PowerSaving : Component
{
    const float IdleSeconds = 120;
    const float PresenceSeconds = 60;

    static PowerSaving? instance
    {
        get => field.IfAlive();
        set;
    }

    /// <summary>Whether the player has moved the mouse or touched the screen in the last minute.</summary>
    public static bool IsPlayerActive => instance is { secondsInactive: < PresenceSeconds };

    float secondsInactive;
    Vector2? lastPointerPosition;

    protected override void OnCreate() => instance = this;

    protected override void OnFrame()
    {
        var moved = lastPointerPosition != Input.PointerPosition;
        secondsInactive = moved || Input.Touches.Count > 0 ? 0 : secondsInactive + Time.RealDeltaSeconds;
        lastPointerPosition = Input.PointerPosition;
        if (secondsInactive < IdleSeconds || Time.Scale == 0)
            return;
        secondsInactive = 0;
        if (PlayerPreferDefined.AUTO_SAFE_MODE.Value && PopupManager.Top is not PopupSaveBatteryUI)
            PopupManager.Open<PopupSaveBatteryUI>().Status = GetStatusText;
    }

    static string GetStatusText() =>
        DevuriEndlessManager.Instance is { } waves
            ? Texts.Localize(
                "Power_Saving_Status",
                EndlessRun.SavedRun.numbKm,
                waves.curWave,
                waves.currentLevel.listWaveLevel.Count
            )
            : "";
}
