namespace Tolvane.QV.Rewards;

/// <summary>The selected box, with buttons that open it for free, with keys or for money.</summary>
public sealed class TreasurePackUI : Widget
{
    const int MultiOpenCount = 5;
    const int MaxKeys = 8;

    /// <summary>
    /// The numbers that are added to the ID of a box to get the IDs of its packs with one key and with five keys.
    /// </summary>
    const int FirstOneKeyPack = 1000,
        FirstFiveKeyPack = 2000;

    readonly Image chest = new(null, 250) { BlocksTouches = false };
    readonly Label lblName = new("", Style.Large) { ShrinksToFit = true };
    readonly Label lblAbout = new("", Style.Soft) { Grow = 1 };
    readonly PrimaryButton btnFree = new("boxes_open_free") { Name = TutorialTargets.OpenFreeBox, Grow = 1 };
    readonly CountDown lblFree = new("boxes_free_next", Style.Soft);
    readonly PriceButton btnKey = new("open_case")
    {
        Name = TutorialTargets.OpenBox,
        Kind = ButtonKind.Primary,
        Grow = 1,
    };
    readonly MoneyButton btnOne = new(textKey: "×1") { Grow = 1 };
    readonly MoneyButton btnFive = new(textKey: "×5") { Grow = 1 };

    /// <summary>The buttons that sell keys for real money, for boxes that can't be opened with coins or gems.</summary>
    readonly Row packButtons = new() { Gap = 20, Grow = 2 };
    TreaSureModel? treasureModel;

    public TreasurePackUI()
    {
        btnFree.Clicked = OpenFree;
        btnKey.Clicked = OpenTreasureByKey;
        btnOne.Clicked = () => OpenTreasure(1);
        btnFive.Clicked = () => OpenTreasure(MultiOpenCount);
        lblFree.Ended = PlayerEvents.Instance.RaiseMoneyChanged;
        var details = new Column
        {
            Gap = 8,
            CrossAlign = null,
            Grow = 1,
            Children =
            [
                lblName,
                lblAbout,
                lblFree,
                new Row { Gap = 20, Children = [btnFree, btnKey, btnOne, btnFive, packButtons] },
            ],
        };
        Add(
            new Panel
            {
                Children =
                [
                    new Row
                    {
                        Gap = 28,
                        CrossAlign = null,
                        Children = [chest, details],
                    },
                ],
            }
        );
    }

    static MainController Main => MainController.GetInstance();

    public void SetTreasureData(TreaSureModel box)
    {
        if (treasureModel != box)
        {
            chest.Punch(0.15f, 0.4f).InRealTime();
            ShowPacks(box);
        }
        treasureModel = box;
        chest.Icon = box.Picture;
        lblName.Text = box.name;
        lblAbout.Text = box.description;
        ReloadTreasure(box);
    }

    void ShowPacks(TreaSureModel box)
    {
        packButtons.DestroyChildrenNow();
        packButtons.Active =
            box.treasurePriceType == TreasurePriceType.IAP && MainController.CreatePackButton is not null;
        if (!packButtons.Active)
            return;
        foreach (
            var (packId, text) in ((int, string)[])
                [(FirstOneKeyPack + box.id, "×1  {0}"), (FirstFiveKeyPack + box.id, "×5  {0}")]
        )
        {
            var button = MainController.CreatePackButton!(packId, text);
            button.Grow = 1;
            packButtons.Add(button);
        }
    }

    void ReloadTreasure(TreaSureModel box)
    {
        var isForSale = box.treasurePriceType is TreasurePriceType.Coins or TreasurePriceType.Gem;
        btnOne.Active = isForSale;
        btnFive.Active = isForSale;
        var freeOpenings = FreeBoxes.GetOpeningsLeft(box.id);
        var pauseSeconds = FreeBoxes.GetSecondsUntilNext(box.id);
        btnFree.Active = freeOpenings > 0 && pauseSeconds == 0;
        lblFree.Active = freeOpenings > 0 && pauseSeconds > 0;
        btnKey.Active = box.KeyCount > 0 && !btnFree.Active;
        btnFree.BadgeText = freeOpenings > 1 ? Numbers.Format(freeOpenings) : "";
        if (lblFree.Active)
            lblFree.SecondsLeft = pauseSeconds;
        btnKey.Prices = [new(box.KeyPicture, "1")];
        btnKey.BadgeText = box.KeyCount > 1 ? Numbers.Format(box.KeyCount) : "";
        ShowPrice(btnOne, box, 1);
        ShowPrice(btnFive, box, MultiOpenCount);
    }

    static void ShowPrice(MoneyButton button, TreaSureModel box, int count)
    {
        var (price, costsGems) = GetPrice(box, count);
        button.SetPrice(price, inCoins: !costsGems);
    }

    static (int Amount, bool CostsGems) GetPrice(TreaSureModel box, int count) =>
        box.treasurePriceType == TreasurePriceType.Gem
            ? (count == MultiOpenCount ? box.x5Gem : box.x1Gem, true)
            : (count == MultiOpenCount ? box.x5Coin : box.x1Coin, false);

    /// <summary>
    /// Sells the player one or five openings of the selected box for coins or gems, as given by
    /// <paramref name="numbOpen"/>. Does nothing if the box isn't sold for them.
    /// </summary>
    public void OpenTreasure(int numbOpen)
    {
        if (treasureModel is not { treasurePriceType: TreasurePriceType.Coins or TreasurePriceType.Gem } box)
            return;
        var (price, costsGems) = GetPrice(box, numbOpen);
        if (costsGems)
            PurchaseConfirmation.AskToSpendGems(
                numbOpen > 1 ? $"{Texts.Localize(box.name)} ×{numbOpen}" : box.name,
                price,
                CurrencySpendSource.BuyTreasuare,
                () => BoxOpening.Open(box, numbOpen)
            );
        else if (Player.money < price)
            Main.ShowAlertNoCoins();
        else
        {
            Player.DecreaseMoney(price, CurrencySpendSource.BuyTreasuare);
            BoxOpening.Open(box, numbOpen);
        }
    }

    void OpenFree()
    {
        if (treasureModel is { } box)
            FreeBoxes.Open(box);
    }

    /// <summary>
    /// Opens the selected box with keys. If the player has several, asks whether to use one or all, but at most eight.
    /// </summary>
    public void OpenTreasureByKey()
    {
        if (treasureModel is not { } box)
            return;
        var usableKeys = Math.Min(box.KeyCount, MaxKeys);
        if (usableKeys < 2)
            OpenWithKeys(box, usableKeys);
        else
            Main.ShowPopupConfirm(
                "",
                Texts.Localize("boxes_open_ask", $"<color=green>{Texts.Localize(box.name)}</color>"),
                $"×{usableKeys}",
                () => OpenWithKeys(box, usableKeys),
                () => OpenWithKeys(box, 1),
                "×1",
                icon: box.Picture
            );
    }

    static void OpenWithKeys(TreaSureModel box, int keys)
    {
        if (keys < 1 || box.KeyCount < keys)
            return;
        DevuriSaveGameManager.instance.treasureSaveData.SetTreasureKey(box.id, box.KeyCount - keys);
        BoxOpening.Open(box, keys);
    }
}
