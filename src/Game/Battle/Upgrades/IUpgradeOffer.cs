namespace Tolvane.QV.Battle;

/// <summary>An upgrade that can be compared with the others on its page, to recommend the best one.</summary>
public interface IUpgradeOffer
{
    /// <summary>
    /// The damage per second that the player would gain by spending the whole balance at this price. 0 if the player
    /// can't buy the upgrade.
    /// </summary>
    double GainForBalance { get; }

    /// <summary>Whether the upgrade is recommended with a gold ring.</summary>
    bool IsRecommended { get; set; }
}
