namespace Tolvane.QV.Battle;

public sealed partial class EnemyWaveManager
{
    const int FewWaves = 4, NearlyFallen = 20;
    const float LaterInShortBattles = 30;

    /// <summary>Who has a hard time gets help: coins in the middle of the battle, a repair with the last wave.</summary>
    void CallHelp()
    {
        if (curWave == WaveCount / 2) Delay(curWave < 2 || WaveCount < FewWaves ? LaterInShortBattles : 0, CheckHelpItemCoins);
        if (checkEndGame && CastleIngameController.GetInstance() is { } castle && castle.GetBloodPecent() < NearlyFallen) HelpInGameControl.instance?.CreateHelpHP();
    }

    /// <summary>The heroes are too weak for these waves, or the last coins came long ago.</summary>
    void CheckHelpItemCoins()
    {
        if (Player.Tutorial < 3 || CastleIngameController.GetInstance() is not { } castle) return;
        if (castle.heroDPS * Enumerable.Range(0, WaveCount).Sum(currentLevel!.DelayOf) < currentLevel.GetTotalBlood() || HelpInGameControl.MissesCoins) HelpInGameControl.instance?.CreateHelpCoins();
    }
}
