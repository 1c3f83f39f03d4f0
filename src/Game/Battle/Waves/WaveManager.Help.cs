namespace Tolvane.QV.Battle;

public abstract partial class WaveManager
{
    const int MinWavesForEarlyHelp = 4;
    const int LowHealthPercent = 20;
    const float ShortBattleHelpDelay = 30;

    /// <summary>
    /// Sends help if the player needs it. After half of the waves, this is coins if the heroes are too weak for
    /// <paramref name="totalEnemyHealth"/>, the health of all enemies in the level. With the last wave, it is a repair
    /// if the castle is badly damaged. Called whenever a wave is sent.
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
    /// Requests coins if the heroes are too weak to defeat the enemies in the given time, or if the last coins were
    /// sent long ago. <see cref="HelpInGameControl.CreateHelpCoins"/> ignores the request if coins were sent recently.
    /// </summary>
    static void CheckHelpItemCoins(float seconds, double blood)
    {
        if (Player.Tutorial < 3 || CastleIngameController.GetInstance() is not { } castle)
            return;
        if (castle.heroDPS * seconds < blood || HelpInGameControl.IsCoinDroneDue)
            HelpInGameControl.instance?.CreateHelpCoins();
    }
}
