namespace Tolvane.QV.Battle;

public abstract partial class WaveManager
{
    const int MinWavesForEarlyHelp = 4;
    const int LowHealthPercent = 20;
    const float ShortBattleHelpDelay = 30;

    /// <summary>
    /// Sends help if the player is in difficulty: coins in the middle of the level, and a repair of the castle with the
    /// last wave.
    /// </summary>
    /// <param name="sent">The number of waves sent so far.</param>
    /// <param name="blood">The total health of all enemies in the level.</param>
    protected void OfferHelp(LevelModel level, int sent, double blood)
    {
        var waves = level.listWaveLevel.Count;
        if (sent == waves / 2)
            Delay(
                sent < 2 || waves < MinWavesForEarlyHelp ? ShortBattleHelpDelay : 0,
                () => CheckHelpItemCoins(Enumerable.Range(0, waves).Sum(level.GetWaveDelay), blood)
            );
        if (
            sent == waves
            && CastleIngameController.GetInstance() is { } castle
            && castle.GetBloodPecent() < LowHealthPercent
        )
            HelpInGameControl.instance?.CreateHelpHP();
    }

    /// <summary>
    /// Sends coins if the heroes are too weak to defeat the enemies in the given time, or if the last coins were sent
    /// long ago.
    /// </summary>
    static void CheckHelpItemCoins(float seconds, double blood)
    {
        if (Player.Tutorial < 3 || CastleIngameController.GetInstance() is not { } castle)
            return;
        if (castle.heroDPS * seconds < blood || HelpInGameControl.IsCoinDroneDue)
            HelpInGameControl.instance?.CreateHelpCoins();
    }
}
