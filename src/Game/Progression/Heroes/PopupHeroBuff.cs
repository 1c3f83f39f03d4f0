namespace Tolvane.QV.Progression;

/// <summary>What makes a hero stronger besides his level: his passives, and the player's perks.</summary>
public sealed class PopupHeroBuff : BasePopup
{
    readonly Column lines = new()
    {
        Gap = 16,
        Across = null,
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
            lines.Add(Line(passive, weapon));
        if (hero is { isSupport: false, Passive: { ValueToActive: > 0 and var every, ActiveType: var kind } })
            lines.Add(
                Line(
                    "game:supersonic-bullet",
                    Texts.Of(
                        kind == CharacterPassive.PasiveActiveType.AfterXShootTurn
                            ? "hero_passive_fan"
                            : "hero_passive_great",
                        $"<color=purple>{every}</color>"
                    )
                )
            );
        var perks = ReSearchSkillManager.GetInstance();
        Add(perks.GetSaveReSearchSkillWithType(ReSearchSkillType.BaseDamage));
        Add(perks.GetSaveReSearchSkillWithType(ReSearchSkillType.AttackSpeed));
        if (weapon != null)
            Add(perks.GetSaveReSearchSkillWithITem(weapon));
        none.Active = lines.All.Count == 0;
    }

    /// <summary>Pale when the hero carries another kind of weapon.</summary>
    static Well Line(CharacterPassive passive, ItemModel? weapon)
    {
        var effect = passive.AdditionEffect;
        var line = Line(
            Assets.iconHeroPassiveAssetData.GetSprite(effect.Type.ToString())!,
            Texts.Of(effect.GetPassiveLangKey(), $"<color=purple>{MPHelper.Short(effect.AValue1)}</color>")
        );
        if (weapon != null && !effect.Favours(weapon.weaponType))
            line.Alpha = 0.45f;
        return line;
    }

    void Add(ReSearchSkillModel? perk)
    {
        if (perk != null)
            lines.Add(
                Line(
                    perk.sprItem,
                    $"{Texts.Of(perk.description)}  <color=purple>{MPHelper.Percent(perk.Bonus)}</color>"
                )
            );
    }

    static Well Line(string sign, string text) =>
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
                            sign.StartsWith("game:", StringComparison.Ordinal)
                                ? Sign.Round(sign, Palette.Violet)
                                : sign,
                            84
                        )
                        {
                            Solid = false,
                        },
                        new Label(text, Style.Body) { Align = 0, Grow = 1 },
                    ],
                },
            ],
        };
}
