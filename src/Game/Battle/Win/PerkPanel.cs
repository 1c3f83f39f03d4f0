using System.Globalization;

namespace Tolvane.QV.Battle;

/// <summary>The perk that raises the coins of every battle, when the player has it.</summary>
sealed class PerkPanel : Widget
{
    readonly Image imgSkill = new(null, 72);
    readonly Label lblSkillName = new("", Style.Body), lblSkillDes = new("", Style.Soft);

    public PerkPanel()
    {
        Active = false;
        Add(new Well { Padding = new(24, 12), Children = [new Row { Gap = 20, Children = [imgSkill, new Column { Across = 0, Children = [lblSkillName, lblSkillDes] }] }] });
    }

    public void Show()
    {
        var perk = ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithType(ReSearchSkillType.Gold);
        Active = perk is not null;
        if (perk is null) return;
        imgSkill.Sign = perk.sprItem;
        lblSkillName.Text = $"{Texts.Of(perk.name)} -  {Texts.Of("Level")} {perk.curLevel}";
        lblSkillDes.Text = string.Create(CultureInfo.InvariantCulture, $"{Texts.Of(perk.description)}  <color=#FB73FF>{perk.Bonus}%</color>");
    }
}
