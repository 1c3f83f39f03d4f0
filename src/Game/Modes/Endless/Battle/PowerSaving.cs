namespace Tolvane.QV.Modes;

/// <summary>Opens the power-saving popup if the player is inactive for two minutes. The battle continues.</summary>
sealed class PowerSaving : Component
{
    const double IdleSeconds = 120;

    // Shorter than a kilometre at double speed, so that no offer stops a run that the player starts and leaves.
    const double PresenceSeconds = 20;

    /// <summary>Whether the player has used the mouse, the screen or the keyboard in the last twenty seconds.</summary>
    public static bool IsPlayerActive => Input.IdleSeconds < PresenceSeconds;

    protected override void OnFrame()
    {
        if (
            Input.IdleSeconds >= IdleSeconds
            && Time.Scale > 0
            && PlayerPreferDefined.AUTO_SAFE_MODE.Value
            && PopupManager.Top is not PopupSaveBatteryUI
        )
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
