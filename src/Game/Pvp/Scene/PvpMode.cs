namespace Tolvane.QV.Pvp;

/// <summary>The mode of a match in the arena.</summary>
public sealed class PvpMode : ChosenBattle
{
    public override GamePlayType Type => GamePlayType.PvP;
}
