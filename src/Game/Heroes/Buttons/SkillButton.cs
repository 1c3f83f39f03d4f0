namespace Tolvane.QV.Heroes;

/// <summary>The round button of a skill, with its icon and the remaining cooldown.</summary>
public sealed class SkillButton : Pressable
{
    /// <summary>
    /// The position of numbers, as shares of the button's size. They are near the bottom, to keep the icon visible.
    /// </summary>
    static readonly Vector2 NumberPosition = new(0.5f, 0.8f);

    readonly SkillInGameControl control;
    readonly CooldownOverlay cooldown = new();
    string seconds = "";
    int shown;

    /// <summary>
    /// Whether the button shows the level of the skill, and whether the hero still needs stars to unlock it.
    /// </summary>
    readonly bool showsDetails = BattleMode.Current.ShowsAllSkills,
        locked;

    public SkillButton(SkillModel skill, CharacterModel hero, MainHeroIngameController fighter, MoveAOESkillControl aim)
    {
        control = Attach(new SkillInGameControl { aoeSkill = aim });
        control.SetSkillData(skill, hero, fighter);
        locked = !HeroUpgrade.IsUnlocked(hero, skill);
        control.Enabled = Interactable = !locked;
        ClickCue = "";
        Clicked = control.UsedSkill;
        Attach(new Tooltip(() => (skill.name, SkillIcons.GetDescription(hero, skill))));
        Add(
            new Image(SkillIcons.Get(hero, skill) is var sign && locked ? sign with { Plate = "#8A84A0" } : sign)
            {
                BlocksTouches = false,
            }
        );
        if (!locked)
            Add(cooldown);
        if (fighter is MainHeroJoker joker && skill.skillID == 1)
            Add(joker.lblNumbBox);
    }

    /// <summary>Uses the skill at the position of the mouse. Called when the player presses the skill's key.</summary>
    public void UseAtPointer() => control.UseAtPointer();

    protected override void Paint(Painter painter)
    {
        if (locked)
            return;
        cooldown.Margin = new(Size.X * 0.09f);
        cooldown.Left = control.CooldownShare;
        BuffDebuffUIController.PaintRing(
            painter,
            Area,
            BuffDebuffUIController.instance?.Left(control.curHero!.charID, control.curSkill!.skillID) ?? 0
        );
        if (shown == (int)MathF.Ceiling(control.Left))
            return;
        shown = (int)MathF.Ceiling(control.Left);
        seconds = shown > 0 ? Numbers.Format(shown) : "";
    }

    protected override void PaintOver(Painter painter)
    {
        if (seconds.Length > 0)
            painter.Write(seconds, Size * NumberPosition, new(Size.X * 0.3f, Color.White, true));
        if (!showsDetails)
            return;
        var skill = control.curSkill!;
        if (locked)
            painter.DrawIcon(Icons.Lock, Size * new Vector2(0.84f, 0.8f), Size.X * 0.3f);
        else
            painter.DrawBubble(
                Texts.Localize("hero_level", skill.level),
                Size * new Vector2(0.8f, 0.12f),
                Style.DarkIndigo
            );
        if (!locked && skill.KillBonus(WaveManager.Current?.numbEnemyKill ?? 0) is > 0 and var more)
            painter.Write($"+{MPHelper.FormatPercent(more)}", Size * NumberPosition, Style.Value);
    }
}
