namespace Tolvane.QV.Battle;

/// <summary>Hires the trainer of one place: the first for a video, each for good for gems or money.</summary>
public sealed class PopupAutoUpgradeHero : BasePopup
{
    readonly VideoButton btnAds = new(AdsSource.Auto_Upgrade, "trainer_video")
    {
        Height = 128,
        Word = { Values = [MPHelper.Duration(AutoUpgradeHeroManager.VideoSeconds)] },
    };
    readonly MoneyButton btnCash = new(AutoUpgradeHeroManager.GemPrice, word: "trainer_gems") { Grow = 1 };
    readonly PackButton btnIAP = new(word: "trainer_for_good") { Height = 128, Grow = 1 };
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
                new PackWatch(bought =>
                {
                    if (bought.packID == btnIAP.Pack)
                        Close();
                }),
            ],
            Body = new Column
            {
                Gap = 32,
                Across = null,
                Children =
                [
                    new Column { Children = [new Image(Signs.Power, 150) { Solid = false }] },
                    new Label("trainer_hint", Style.Large),
                    btnAds,
                ],
            },
            Buttons = [btnIAP, btnCash],
        };

    /// <summary>What the four packs do, whichever screen is open when they are paid.</summary>
    public static void Register()
    {
        for (var place = 0; place < Squad.Places; place++)
        {
            var hired = place;
            PackServices.Register(
                new(AutoUpgradeHeroManager.FirstPack + place)
                {
                    Does = _ => AutoUpgradeHeroManager.Hire(hired),
                    Lasts = true,
                    Sign = Signs.Power,
                }
            );
        }
    }

    public void SetAutoUpgradeData(int heroIndex)
    {
        _heroIndex = heroIndex;
        btnAds.Active = heroIndex == 0;
        btnIAP.Pack = AutoUpgradeHeroManager.FirstPack + heroIndex;
    }

    void EndVideoAds()
    {
        AutoUpgradeHeroManager.HireForVideo();
        Close();
    }

    void BuyCashAction()
    {
        if (Closing)
            return;
        GemQuestion.Spend(
            "trainer_title",
            AutoUpgradeHeroManager.GemPrice,
            CurrencySpendSource.SkipLevel,
            () =>
            {
                Close();
                return AutoUpgradeHeroManager.Hire(_heroIndex);
            }
        );
    }
}
