namespace Tolvane.QV.Battle;

/// <summary>An upgrade that can be compared with the others on its page, to recommend the best one.</summary>
public interface IUpgradeOffer
{
    /// <summary>
    /// An estimate of the damage per second that the player would gain by spending the whole balance on this upgrade. 0
    /// if the player can't afford it.
    /// </summary>
    double EstimatedDamageGain { get; }

    /// <summary>Whether to mark the upgrade with a gold ring, because it is the best one on its page.</summary>
    bool IsRecommended { get; set; }
}
