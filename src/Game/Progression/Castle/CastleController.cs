namespace Tolvane.QV.Progression;

/// <summary>
/// The castle page of the upgrade tab. Shows the main hero and the allies, the stats of the castle and the gains of its
/// next level.
/// </summary>
public sealed class CastleController : Component
{
    const int ShieldLevel = 4;
    const int LavaLevel = 8;

    /// <summary>The distance by which the page extends under the top and bottom bars of the home screen.</summary>
    const float TopOverlap = 300,
        BottomOverlap = 182;
    const float PanelTop = 1204;
    const float CountSeconds = 0.4f;

    /// <summary>The distance by which the castle is drawn higher than on the home screen.</summary>
    const float SceneryOffset = 166;

    readonly CastleSlotUI castleSlotUI = new();
    readonly Ribbon title = new("castle_title", 570) { Anchor = new(0.5f, 0), Margin = new(0, PanelTop - 56, 0, 0) };
    readonly StatRow txtTotalCP = new(Icons.Power, "castle_team_power");
    readonly StatRow regain = new("noto:mending-heart", "regain");
    readonly StatRow slots = new("classes/carried", "castle_places");
    readonly SkillCell shield = new(Icon.OnPlate("game:checked-shield", Palette.Blue));
    readonly SkillCell lava = new(Icon.OnPlate("game:lava", Palette.Red));
    readonly PriceButton upgrade = new("upgrade")
    {
        Kind = ButtonKind.Primary,
        Height = 116,
        Name = TutorialTargets.CastleUpgrade,
    };

    /// <summary>The description of the next castle level, or of the current one if it is the last.</summary>
    readonly Label lblNext = new("", Style.Soft) { ShrinksToFit = true, PrefersTwoLines = true };
    long totalCp = -1;

    CastleController()
    {
        upgrade.Clicked = UpgradeCastle;
        shield.Clicked = static () => MainController.GetInstance().ShowAlertAutoHide("", "castle_skill_shield");
        lava.Clicked = static () => MainController.GetInstance().ShowAlertAutoHide("", "castle_skill_lava");
    }

    public static void Register() =>
        HomeEntries.Register(
            new(HomeSection.Upgrade, Feature.Upgrade)
            {
                GetClaimableCount = static () => CastleUpgrade.IsNextLevelFree || AllyLineUp.CanAddAlly ? 1 : 0,
                CanAffordUpgrade = static () => CastleUpgrade.CanLevelUp,
            }
        );

    public static Widget Create()
    {
        var castle = new CastleController();
        var panel = new Panel
        {
            Anchor = new(0.5f, 0),
            Width = 1000,
            Margin = new(0, PanelTop, 0, 0),
            Padding = new(32, 72, 32, 26),
            Children =
            [
                new Column
                {
                    Gap = 12,
                    CrossAlign = null,
                    Children =
                    [
                        new Row
                        {
                            Gap = 32,
                            Height = 182,
                            Children =
                            [
                                new Column
                                {
                                    Grow = 1,
                                    CrossAlign = null,
                                    Gap = 12,
                                    Children = [castle.txtTotalCP, castle.regain, castle.slots],
                                },
                                castle.shield,
                                castle.lava,
                            ],
                        },
                        castle.lblNext,
                        castle.upgrade,
                    ],
                },
            ],
        };
        return new()
        {
            Components = [castle],
            Children =
            [
                new Widget
                {
                    Margin = new(0, -TopOverlap, 0, -BottomOverlap),
                    Children =
                    [
                        new Scenery("scene/city-01") { Position = new(0, -SceneryOffset) },
                        castle.castleSlotUI,
                        panel,
                        castle.title,
                    ],
                },
            ],
        };
    }

    protected override void OnCreate()
    {
        var events = PlayerEvents.Instance;
        events.MoneyChanged += LoadCastleInfo;
        events.ItemsChanged += LoadCastleInfo;
        events.AlliesChanged += LoadCastleInfo;
        AddCleanup(() =>
        {
            events.MoneyChanged -= LoadCastleInfo;
            events.ItemsChanged -= LoadCastleInfo;
            events.AlliesChanged -= LoadCastleInfo;
        });
    }

    protected override void OnEnable() => LoadCastleInfo();

    /// <summary>Updates everything that the page shows.</summary>
    public void LoadCastleInfo()
    {
        if (!Node.ActiveInHierarchy)
            return;
        var castle = CastleUpgrade.Castle;
        var current = CastleUpgrade.CurrentLevel;
        var next = CastleUpgrade.NextLevel;
        title.TitleLabel.Values = [Texts.Localize(castle.name), castle.level];
        ShowStat(regain, current.regain, next?.regain);
        ShowStat(slots, current.slot, next?.slot);
        CheckSkillCastle(shield, "castle_shield", castle.level, ShieldLevel);
        CheckSkillCastle(lava, "castle_lava", castle.level, LavaLevel);
        lblNext.Text = next is null
            ? current.description
            : Texts.Localize("castle_next", castle.level + 1, Texts.Localize(next.description));
        upgrade.Text = next is null ? "castle_complete" : "upgrade";
        upgrade.IsInteractable = next is not null;
        upgrade.Prices =
            next is null ? []
            : CastleUpgrade.IsNextLevelFree ? [new("noto:wrapped-gift", Texts.Localize("castle_free"))]
            : [.. PurchaseConfirmation.GetPrices(CastleUpgrade.NextPrice.Coins, CastleUpgrade.NextPrice.Gems)];
        upgrade.IsAffordable = CastleUpgrade.CanLevelUp;
        upgrade.BadgeText = CastleUpgrade.CanLevelUp ? "!" : "";
        castleSlotUI.LoadHeroSlotOnCastle();
        ReloadCP();
    }

    static void ShowStat(StatRow row, float current, float? next)
    {
        row.Value = MPHelper.FormatNumber(current);
        row.Gain = next > current ? $"+{MPHelper.FormatNumber(next.Value - current)}" : "";
    }

    static void CheckSkillCastle(SkillCell cell, string name, int level, int unlockLevel)
    {
        cell.IsLocked = level < unlockLevel;
        cell.Caption = level < unlockLevel ? Texts.Localize("ally_place_opens", unlockLevel) : name;
    }

    /// <summary>Called when the total combat power of the castle has changed. The argument is the new value.</summary>
    public static Action<long>? PowerChanged { get; set; }

    /// <summary>Saves the combat power of the castle, and counts the displayed number up or down to it.</summary>
    void ReloadCP()
    {
        var oldPower = Math.Max(0, totalCp);
        var total = CombatPower.CastleTotal;
        if (total == totalCp)
            return;
        totalCp = total;
        PowerChanged?.Invoke(total);
        Tween.Stop(txtTotalCP);
        Tween
            .Custom(
                txtTotalCP,
                CountSeconds,
                u => txtTotalCP.Value = MPHelper.FormatNumber(Math.Round(oldPower + (total - oldPower) * (double)u))
            )
            .InRealTime();
        PlayerManager.GetInstance().gameStatsDBModel.totalCP = MPHelper.FormatGameMoney(total);
        PlayerManager.GetInstance().SaveGameStats();
    }

    public void UpgradeCastle() =>
        PurchaseConfirmation.AskToUpgrade(
            CastleUpgrade.Castle.name,
            CastleUpgrade.NextPrice.Coins,
            CastleUpgrade.CanLevelUp ? CastleUpgrade.NextPrice.Gems : 0,
            LevelUp
        );

    void LevelUp()
    {
        var oldAllyCount = Owned.listAllyHeroesDB.Count;
        var refusal = CastleUpgrade.LevelUp();
        if (refusal != UpgradeRefusal.None)
        {
            HeroUpgrade.ShowRefusal(refusal);
            return;
        }
        SoundManager.PlaySound(SoundManager.LevelUpItem);
        title.Punch(0.12f, 0.4f).InRealTime();
        // The tutorial shows its own message.
        if (Game.onTutorial)
            return;
        var main = MainController.GetInstance();
        if (Owned.listAllyHeroesDB.Count > oldAllyCount)
            main.ShowAlertAutoHide(
                "",
                Texts.Localize("ally_joined", Texts.Localize(Owned.listSupportCharacter.listCharacters[^1].name))
            );
        else
            main.ShowAlertAutoHide("", Texts.Localize("castle_upgraded", CastleUpgrade.Castle.level));
    }
}
