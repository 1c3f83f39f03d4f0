namespace Tolvane.QV.Battle;

/// <summary>
/// Creates the list of the player's perks: the permanent bonuses from research, which apply in every battle.
/// </summary>
static class PerkPage
{
    const int MaxPerks = 8;
    const int Columns = 2;

    /// <summary>
    /// Returns a box that lists up to eight of the player's perks with their bonuses, or null if the player has no
    /// perks.
    /// </summary>
    public static GroupBox? Create()
    {
        var perks = ReSearchSkillManager.GetInstance().listReSearchSkillModel;
        return perks.Count == 0
            ? null
            : new()
            {
                Children =
                [
                    new Grid
                    {
                        Columns = Columns,
                        Gap = 24,
                        RowGap = 10,
                        StretchesCells = true,
                        Children = [.. perks.Take(MaxPerks).Select(CreateLine)],
                    },
                ],
            };
    }

    static StatRow CreateLine(ReSearchSkillModel perk) => new(perk.Picture, perk.name, perk.BonusText);
}
