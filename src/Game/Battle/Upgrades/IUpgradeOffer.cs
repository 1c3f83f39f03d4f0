namespace Tolvane.QV.Battle;

/// <summary>Something that makes the squad stronger, as it compares with all others of its page.</summary>
public interface IUpgradeOffer
{
    /// <summary>What all that the player has of its currency would bring at this price. Nothing for what he can't have now.</summary>
    double GainForBalance { get; }

    /// <summary>A gold ring recommends it.</summary>
    bool IsRecommended { get; set; }
}
