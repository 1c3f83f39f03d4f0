namespace Tolvane.QV.Heroes;

/// <summary>The round button of a skill, with its icon and the remaining cooldown.</summary>
public sealed class SkillButton : Pressable
{
    /// <summary>
    /// The position of the number on the button, as fractions of the button's size. It is near the bottom, to keep the
    /// icon visible.
    /// </summary>
    static readonly Vector2 NumberPosition = new(0.5f, 0.8f);

    readonly SkillInGameControl skillControl;
    readonly MainHeroIngameController fighter;
    readonly CooldownOverlay cooldown = new();
    string secondsText = "";
    int shownSeconds;

    /// <summary>Whether the button shows the level and the bonus of the skill.</summary>
    readonly bool showsDetails = BattleMode.Current.ShowsAllSkills;

    /// <summary>Whether the hero has not unlocked the skill yet.</summary>
    readonly bool isLocked;

    public SkillButton(
        SkillModel skill,
        CharacterModel hero,
        MainHeroIngameController fighter,
        MoveAOESkillControl aimCircle
    )
    {
        this.fighter = fighter;
        skillControl = Attach(new SkillInGameControl { aoeSkill = aimCircle });
        skillControl.SetSkillData(skill, hero, fighter);
        isLocked = !HeroUpgrade.IsSkillUnlocked(hero, skill);
        skillControl.Enabled = IsInteractable = !isLocked;
        ClickCue = "";
        Clicked = skillControl.UsedSkill;
        Attach(new Tooltip(() => (skill.name, GetDescription(hero, skill))));
        var icon = SkillIcons.Get(hero, skill);
        if (isLocked)
            icon = icon with { PlateColor = "#8A84A0" };
        Add(new Image(icon) { BlocksTouches = false });
        if (!isLocked)
            Add(cooldown);
        if (fighter is MainHeroJoker joker && skill.skillID == 1)
            Add(joker.lblNumbBox);
    }

    string GetDescription(CharacterModel hero, SkillModel skill)
    {
        var description = SkillIcons.GetDescription(hero, skill);
        return isLocked || skill.Kind == SkillKind.Passive ? description : BattleKeys.AddKeyName(description, this);
    }

    /// <summary>
    /// Uses the skill at the mouse pointer, or on the nearest enemy if the pointer is not over the battlefield. Called
    /// when the player presses the key for the skill.
    /// </summary>
    public void UseAtPointer() => skillControl.UseAtPointer();

    protected override void Paint(Painter painter)
    {
        if (isLocked)
            return;
        cooldown.Margin = new(Size.X * 0.09f);
        // A fallen hero can't use skills.
        cooldown.FractionLeft = fighter.CurHeroStatus == MainHeroStatus.Die ? 1 : skillControl.CooldownFraction;
        BuffDebuffUIController.PaintRing(
            painter,
            Area,
            BuffDebuffUIController.instance?.GetTimeFractionLeft(
                skillControl.curHero!.charID,
                skillControl.curSkill!.skillID
            ) ?? 0
        );
        if (shownSeconds == (int)MathF.Ceiling(skillControl.SecondsLeft))
            return;
        shownSeconds = (int)MathF.Ceiling(skillControl.SecondsLeft);
        secondsText = shownSeconds > 0 ? Numbers.Format(shownSeconds) : "";
    }

    protected override void PaintOver(Painter painter)
    {
        if (secondsText.Length > 0)
            painter.DrawAlignedText(secondsText, Size * NumberPosition, new(Size.X * 0.3f, Color.White, true));
        if (!showsDetails)
            return;
        var skill = skillControl.curSkill!;
        if (isLocked)
            painter.DrawIcon(Icons.Lock, Size * new Vector2(0.84f, 0.8f), Size.X * 0.3f);
        else
            painter.DrawBubble(
                Texts.Localize("hero_level", skill.level),
                Size * new Vector2(0.8f, 0.12f),
                Style.DarkIndigo
            );
        if (
            !isLocked
            && secondsText.Length == 0
            && skill.GetKillBonus(WaveManager.Current?.numbEnemyKill ?? 0) is > 0 and var bonus
        )
            painter.DrawAlignedText($"+{MPHelper.FormatPercent(bonus)}", Size * NumberPosition, Style.Value);
    }
}
