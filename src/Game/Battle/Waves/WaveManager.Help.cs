namespace Tolvane.QV.Battle;

public abstract partial class WaveManager
{
    const int MinWavesForEarlyHelp = 4;
    const int LowHealthPercent = 20;
    const float ShortBattleHelpDelay = 30;

    /// <summary>
    /// Requests the coin drone after half of the waves, and the repair drone with the last wave if the castle is badly
    /// damaged. Called whenever a wave is sent.
    /// </summary>
    /// <param name="sentWaves">The number of waves sent so far.</param>
    /// <param name="totalEnemyHealth">The total health of all enemies in the level.</param>
    protected void SendHelpIfDue(LevelModel level, int sentWaves, double totalEnemyHealth)
    {
        var waveCount = level.listWaveLevel.Count;
        if (sentWaves == waveCount / 2)
            Delay(
                sentWaves < 2 || waveCount < MinWavesForEarlyHelp ? ShortBattleHelpDelay : 0,
                () => CheckHelpItemCoins(Enumerable.Range(0, waveCount).Sum(level.GetWaveDelay), totalEnemyHealth)
            );
        if (
            sentWaves == waveCount
            && CastleIngameController.GetInstance() is { } castle
            && castle.GetBloodPecent() < LowHealthPercent
        )
            HelpInGameControl.instance?.CreateHelpHP();
    }

    /// <summary>
    /// Requests the coin drone if the heroes are too weak to defeat the enemies in the given time, or if it is due. The
    /// first condition has no effect, because <see cref="HelpInGameControl.CreateHelpCoins"/> requires the second one.
    /// </summary>
    static void CheckHelpItemCoins(float seconds, double blood)
    {
        if (Player.Tutorial < 3 || CastleIngameController.GetInstance() is not { } castle)
            return;
        if (castle.heroDPS * seconds < blood || HelpInGameControl.IsCoinDroneDue)
            HelpInGameControl.instance?.CreateHelpCoins();
    }
}
