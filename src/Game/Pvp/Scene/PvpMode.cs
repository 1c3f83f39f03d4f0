namespace Tolvane.QV.Pvp;

/// <summary>A match in the arena, which has a field and rules of its own.</summary>
public sealed class PvpMode : ChosenBattle
{
    public override GamePlayType Type => GamePlayType.PvP;
}
