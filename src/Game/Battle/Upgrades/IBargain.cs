namespace Tolvane.QV.Battle;

/// <summary>Something that makes the squad stronger, as it compares with all others of its page.</summary>
public interface IBargain
{
    /// <summary>What all that the player has of its currency would bring at this price. Nothing for what he can't have now.</summary>
    double Worth { get; }

    /// <summary>A gold ring recommends it.</summary>
    bool IsBest { get; set; }
}
