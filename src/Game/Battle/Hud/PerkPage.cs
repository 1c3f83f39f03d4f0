using System.Globalization;

namespace Tolvane.QV.Battle;

/// <summary>What the player's perks add in this battle.</summary>
sealed class PerkPage : Widget
{
    const int Shown = 8, Columns = 2;

    public PerkPage()
    {
        var perks = ReSearchSkillManager.GetInstance().listReSearchSkillModel;
        if (perks.Count == 0) Add(new Label("battle_no_perks", Style.Value));
        Add(new Grid { Columns = Columns, Gap = 10, Anchor = new(0.5f, 0.5f), Children = [.. perks.Take(Shown).Select(Line)] });
    }

    static Row Line(ReSearchSkillModel perk) => new()
    {
        Width = 380, Gap = 12,
        Children =
        [
            new Image(perk.sprItem, 60) { Solid = false }, new Label(perk.name, Style.Tiny) { Grow = 1, Align = 0, Fits = true },
            new Label(string.Create(CultureInfo.InvariantCulture, $"{perk.Bonus}%"), Style.Value) { Literal = true },
        ],
    };
}
