namespace Tolvane.QV.Battle;

/// <summary>
/// The popup in which the player hires a trainer. The first one can be hired for a video, and each permanently for gems
/// or money.
/// </summary>
public sealed class PopupAutoUpgradeHero : BasePopup
{
    readonly VideoButton btnAds = new(AdsSource.Auto_Upgrade, "trainer_video")
    {
        Height = 128,
        Label = { Values = [MPHelper.FormatDuration(AutoUpgradeHeroManager.VideoSeconds)] },
    };
    readonly MoneyButton btnCash = new(AutoUpgradeHeroManager.GemPrice, textKey: "trainer_gems") { Grow = 1 };
    readonly PackButton btnIAP = new(textKey: "trainer_for_good") { Height = 128, Grow = 1 };
    int _heroIndex;

    public PopupAutoUpgradeHero()
    {
        btnAds.Watched = EndVideoAds;
        btnCash.Clicked = BuyCashAction;
    }

    protected override Widget Build() =>
        new PopupFrame("trainer_title", Close)
        {
            Components =
            [
                new PurchaseWatcher(purchasedPack =>
                {
                    if (purchasedPack.packID == btnIAP.PackId)
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = 32,
                CrossAlign = null,
                Children =
                [
                    new Column { Children = [new Image(Icons.Power, 150) { BlocksTouches = false }] },
                    new Label("trainer_hint", Style.Large),
                    btnAds,
                ],
            },
            Buttons = [btnIAP, btnCash],
        };

    /// <summary>
    /// Registers the four shop packs, each of which permanently hires the trainer that automatically upgrades one hero.
    /// Call this method once when the game starts.
    /// </summary>
    public static void RegisterPacks()
    {
        for (var slot = 0; slot < Squad.SlotCount; slot++)
        {
            var hiredSlot = slot;
            PackServices.Register(
                new(AutoUpgradeHeroManager.FirstPackId + slot)
                {
                    // A payment can take days. If the player has hired the trainer for gems by then, return the gems.
                    GetRewards = _ =>
                        AutoUpgradeHeroManager.IsTrainerHired(hiredSlot)
                            ? [new(BonusItems.BonusItemType.Gem, AutoUpgradeHeroManager.GemPrice)]
                            : [],
                    Apply = _ => AutoUpgradeHeroManager.TryHireTrainer(hiredSlot),
                    IsPermanent = true,
                    Icon = Icons.Power,
                }
            );
        }
    }

    /// <summary>Sets the trainer that the popup offers, by the index of the hero's slot in the squad.</summary>
    public void SetAutoUpgradeData(int heroIndex)
    {
        _heroIndex = heroIndex;
        btnAds.Active = heroIndex == 0;
        btnIAP.PackId = AutoUpgradeHeroManager.FirstPackId + heroIndex;
    }

    void EndVideoAds()
    {
        AutoUpgradeHeroManager.AddFirstTrainerTime();
        Close();
    }

    void BuyCashAction()
    {
        if (IsClosing)
            return;
        PurchaseConfirmation.AskToSpendGems(
            "trainer_title",
            AutoUpgradeHeroManager.GemPrice,
            CurrencySpendSource.SkipLevel,
            () =>
            {
                Close();
                return AutoUpgradeHeroManager.TryHireTrainer(_heroIndex);
            }
        );
    }
}
