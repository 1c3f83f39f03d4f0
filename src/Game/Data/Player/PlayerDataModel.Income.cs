namespace Tolvane.QV.Data;

public sealed partial class PlayerDataModel
{
    /// <summary>The number of the stage reached, counted over all zones.</summary>
    internal int Progress => stageID + 10 * zoneID - 10;

    public int GetCoinsMultiply() => zoneID / 4 + 1;

    /// <summary>Coins for time away: more with each zone up to the tenth, and for harder wins of a zone's last stage.</summary>
    public int GetCoinOffline()
    {
        var done = zoneID - (stageID >= 10 ? 0 : 1);
        if (zoneID is < 1 or > 10 || done == 0) return 75;
        // From zone 8 on the last stage of zone 6 or 7 stays the measure.
        var measure = Math.Min(done, stageID >= 10 ? 7 : 6);
        var stage = GameStageManager.GetInstance().GetGameStage(measure, 10);
        return done * 75 + (stage?.hardMode == 1 ? 50 : stage?.normalMode == 1 ? 25 : 0);
    }
}
