namespace Tolvane.QV.Progression;

/// <summary>The popup that lists the bonuses of a hero from passives and from the player's perks.</summary>
public sealed class PopupHeroBuff : BasePopup
{
    readonly Column lines = new()
    {
        Gap = 16,
        CrossAlign = null,
        Width = 792,
    };
    readonly Label none = new("hero_no_buffs", Style.Soft);

    static GameAssetDataManager Assets => GameAssetDataManager.GetInstance();

    protected override Widget Build() =>
        new PopupFrame("hero_buffs", Close)
        {
            Body = new Column { Gap = 16, Children = [lines, none] },
        };

    public void ShowHeroBuff(CharacterModel hero, HeroData heroData)
    {
        lines.DestroyChildrenNow();
        var weapon = heroData.GetWeaponModel();
        foreach (
            var passive in hero.listPassive.Where(static passive =>
                passive.AdditionEffect.Type != AdditionAttackEffect.None
            )
        )
            lines.Add(CreateRow(passive, weapon));
        if (hero is { isSupport: false, Passive: { ValueToActive: > 0 and var interval, ActiveType: var kind } })
            lines.Add(
                CreateRow(
                    "game:supersonic-bullet",
                    Texts.Localize(
                        kind == CharacterPassive.PasiveActiveType.AfterXShootTurn
                            ? "hero_passive_fan"
                            : "hero_passive_great",
                        $"<color=purple>{interval}</color>"
                    )
                )
            );
        var perks = ReSearchSkillManager.GetInstance();
        AddPerk(perks.GetSaveReSearchSkillWithType(ReSearchSkillType.BaseDamage));
        AddPerk(perks.GetSaveReSearchSkillWithType(ReSearchSkillType.AttackSpeed));
        if (weapon != null)
            AddPerk(perks.GetSaveReSearchSkillWithITem(weapon));
        none.Active = lines.ChildNodes.Count == 0;
    }

    /// <summary>
    /// Creates the row that describes a passive ability. If <paramref name="weapon"/> isn't null and the ability
    /// doesn't apply to it, the row is faded.
    /// </summary>
    static GroupBox CreateRow(CharacterPassive passive, ItemModel? weapon)
    {
        var effect = passive.AdditionEffect;
        var line = CreateRow(
            Assets.iconHeroPassiveAssetData.GetSprite(effect.Type.ToString())!,
            Texts.Localize(effect.GetPassiveLangKey(), $"<color=purple>{MPHelper.FormatShort(effect.AValue1)}</color>")
        );
        if (weapon != null && !effect.AppliesTo(weapon.weaponType))
            line.Alpha = 0.45f;
        return line;
    }

    void AddPerk(ReSearchSkillModel? perk)
    {
        if (perk != null)
            lines.Add(
                CreateRow(
                    perk.sprItem,
                    $"{Texts.Localize(perk.description)}  <color=purple>{MPHelper.FormatPercent(perk.Bonus)}</color>"
                )
            );
    }

    static GroupBox CreateRow(string icon, string text) =>
        new()
        {
            Padding = new(24, 16),
            Children =
            [
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new Image(
                            icon.StartsWith("game:", StringComparison.Ordinal)
                                ? Icon.OnPlate(icon, Palette.Violet)
                                : icon,
                            84
                        )
                        {
                            BlocksTouches = false,
                        },
                        new Label(text, Style.Body) { Align = 0, Grow = 1 },
                    ],
                },
            ],
        };
}
