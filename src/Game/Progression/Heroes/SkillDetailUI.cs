namespace Tolvane.QV.Progression;

/// <summary>The popup that describes the skills of a hero and sells their next levels.</summary>
public sealed class SkillDetailUI : BasePopup
{
    readonly ListHeroSkillUI skills;
    readonly Label lblName = new("", Style.Large with { Size = 48 })
    {
        Align = 0,
        Grow = 1,
        ShrinksToFit = true,
    };
    readonly Label lblSkillType = new("", Style.Soft with { Size = 32 });
    readonly Label lblDes = new("", Style.Body with { Size = 32 }) { Align = 0 };
    readonly Label lblRequest = new("", Style.Large with { Size = 36, Color = Palette.Bad });
    readonly Column values = new() { Gap = 14, CrossAlign = null };
    readonly GroupBox valueBox;
    readonly PriceButton btnUpgrade = new("upgrade")
    {
        Kind = ButtonKind.Primary,
        Width = 440,
        Height = 160,
    };

    public SkillDetailUI()
    {
        skills = new(150, showsNames: false, SelectSkill);
        valueBox = new() { Padding = new(24, 18), Children = [values] };
        btnUpgrade.Clicked = UpgradeSkill;
        btnUpgrade.GetPriceAndBalance = () => (HeroUpgrade.GetSkillPrice(curSkill!).Coins, Player.money);
    }

    protected override Widget Build() =>
        new PopupFrame("hero_skills", Close)
        {
            Body = new Column
            {
                Gap = 24,
                CrossAlign = null,
                Width = 792,
                Children =
                [
                    skills,
                    new Row { Gap = 16, Children = [lblName, lblSkillType] },
                    lblDes,
                    valueBox,
                    lblRequest,
                    new Column { Children = [btnUpgrade] },
                ],
            },
        };

    public CharacterModel? curHero { get; private set; }
    public SkillModel? curSkill { get; private set; }

    /// <summary>Called after the player has upgraded a skill in this popup.</summary>
    public Action? SkillUpgraded { get; set; }

    protected override void OnCreate()
    {
        PlayerEvents.Instance.MoneyChanged += ReloadPrice;
        AddCleanup(() => PlayerEvents.Instance.MoneyChanged -= ReloadPrice);
    }

    void ReloadPrice()
    {
        if (curSkill is { } skill)
            ShowPrice(curHero!, skill);
    }

    void SelectSkill(int skillIndex) => SetSkillDetail(curHero!, skillIndex);

    /// <summary>Shows one of the hero's skills.</summary>
    /// <param name="skillIndex">The index in <see cref="CharacterModel.skillList"/>.</param>
    public void SetSkillDetail(CharacterModel hero, int skillIndex)
    {
        curHero = hero;
        curSkill = hero.skillList[skillIndex];
        skills.SetHeroData(hero, skillIndex);
        lblName.Text = curSkill.name;
        lblSkillType.Text = curSkill.Kind == SkillKind.Active ? "active" : "passive";
        lblDes.Text = SkillIcons.GetDescriptionKey(hero, curSkill);
        values.DestroyChildrenNow();
        foreach (var row in SkillRows.Create(curSkill))
            values.Add(row);
        valueBox.Active = values.ChildNodes.Count > 0;
        ShowPrice(hero, curSkill);
    }

    void ShowPrice(CharacterModel hero, SkillModel skill)
    {
        var isUnlocked = HeroUpgrade.IsSkillUnlocked(hero, skill);
        lblRequest.Active = !isUnlocked;
        lblRequest.Text =
            skill.characterLevel > 1
                ? Texts.Localize("skill_request_alert", skill.characterEvolution, skill.characterLevel)
                : Texts.Localize("hero_star_opens", skill.characterEvolution);
        btnUpgrade.Active = isUnlocked && Squad.IsOwned(hero);
        var isMaxLevel = skill.level >= skill.maxLevel;
        btnUpgrade.Text = isMaxLevel ? "max_level" : "upgrade";
        btnUpgrade.IsInteractable = !isMaxLevel;
        var (coins, gems) = HeroUpgrade.GetSkillPrice(skill);
        btnUpgrade.Prices = isMaxLevel ? [] : [.. PurchaseConfirmation.GetPrices(coins, gems)];
        btnUpgrade.IsAffordable = isMaxLevel || (coins <= Player.money && gems <= Player.diamond);
        // Disable holding if the skill costs gems, because spending gems needs a confirmation.
        btnUpgrade.HoldAction = gems > 0 ? null : LevelUpSkill;
    }

    public void UpgradeSkill()
    {
        var (coins, gems) = HeroUpgrade.GetSkillPrice(curSkill!);
        PurchaseConfirmation.AskToUpgrade(curSkill!.name, coins, gems, LevelUpSkill);
    }

    void LevelUpSkill()
    {
        var refusal = HeroUpgrade.UpgradeSkill(curHero!, curSkill!);
        if (refusal != UpgradeRefusal.None)
        {
            HeroUpgrade.ShowRefusal(refusal);
            return;
        }
        SelectSkill(curHero!.skillList.IndexOf(curSkill!));
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        SkillUpgraded?.Invoke();
    }
}
