namespace Tolvane.QV.Battle;

/// <summary>The player's perks, as far as there is room, to remind him of what they add.</summary>
public sealed class InGameListBulfUI : Widget
{
    const int Slots = 6;
    const float Side = 46;

    public InGameListBulfUI()
    {
        var perks = ReSearchSkillManager.GetInstance().listReSearchSkillModel;
        Add(new Row { Gap = 4, Children = [.. perks.Take(Slots).Select(static perk => new Image(perk.sprItem, Side) { Solid = false })] });
    }
}
