using System.Globalization;

namespace Tolvane.QV.Heroes;

/// <summary>A skill's symbol on a round plate, the clock of its cool-down with the seconds left, and whose skill it is.</summary>
public sealed class SkillButton : Pressable
{
    static readonly Color[] plates = [Palette.Red, Palette.Blue, Palette.Violet, Palette.Green, Palette.Fire];

    readonly SkillInGameControl control;
    readonly CoolDown cover = new();
    string seconds = "";
    int shown;

    public SkillButton(SkillModel skill, CharacterModel hero, MainHeroIngameController fighter, MoveAOESkillControl aim)
    {
        var icons = GameAssetDataManager.GetInstance().heroSkillIConData;
        control = Attach(new SkillInGameControl { aoeSkill = aim });
        control.SetSkillData(skill, hero, fighter);
        (Cue, Clicked) = ("", control.UsedSkill);
        Add(new Image(SignOf(hero, skill)) { Solid = false });
        Add(cover);
        if (fighter is MainHeroJoker joker && skill.skillID == 1) Add(joker.lblNumbBox);
        Add(new Image(icons.GetHeroIconSprite(hero.charID)!) { Solid = false, Anchor = new(0, 1), Width = 52 });
    }

    /// <summary>The skill's symbol on the plate that it has everywhere.</summary>
    public static Sign SignOf(CharacterModel hero, SkillModel skill) => Sign.Round(
        GameAssetDataManager.GetInstance().heroSkillIConData.GetSkillIcon(hero.charID, skill.skillID) ?? "", plates[(hero.charID + skill.skillID - 2) % plates.Length]);

    protected override void Paint(Painter painter)
    {
        cover.Margin = new(Size.X * 0.09f);
        cover.Left = control.Fill;
        if (shown == (int)MathF.Ceiling(control.Left)) return;
        shown = (int)MathF.Ceiling(control.Left);
        seconds = shown > 0 ? shown.ToString(CultureInfo.InvariantCulture) : "";
    }
    protected override void PaintOver(Painter painter)
    {
        var size = Size.X * 0.36f;
        if (seconds.Length > 0) painter.Text(seconds, new((Size.X - Font.Width(seconds, size)) / 2, Size.Y / 2 + size * 0.36f), Lettering.Inked(size, Color.White));
    }
}
