namespace Tolvane.QV.Battle;

public abstract partial class WaveManager
{
    const int FewWaves = 4;
    const int NearlyFallen = 20;
    const float LaterInShortBattles = 30;

    /// <summary>Who has a hard time gets help: coins in the middle of the level, a repair with the last wave.</summary>
    /// <param name="sent">Waves that have come.</param>
    /// <param name="blood">Of everybody who comes.</param>
    protected void OfferHelp(LevelModel level, int sent, double blood)
    {
        var waves = level.listWaveLevel.Count;
        if (sent == waves / 2)
            Delay(
                sent < 2 || waves < FewWaves ? LaterInShortBattles : 0,
                () => CheckHelpItemCoins(Enumerable.Range(0, waves).Sum(level.GetWaveDelay), blood)
            );
        if (
            sent == waves
            && CastleIngameController.GetInstance() is { } castle
            && castle.GetBloodPecent() < NearlyFallen
        )
            HelpInGameControl.instance?.CreateHelpHP();
    }

    /// <summary>The heroes are too weak for these waves, or the last coins came long ago.</summary>
    static void CheckHelpItemCoins(float seconds, double blood)
    {
        if (Player.Tutorial < 3 || CastleIngameController.GetInstance() is not { } castle)
            return;
        if (castle.heroDPS * seconds < blood || HelpInGameControl.IsCoinDroneDue)
            HelpInGameControl.instance?.CreateHelpCoins();
    }
}
