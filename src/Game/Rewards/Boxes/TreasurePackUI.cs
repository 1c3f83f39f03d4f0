namespace Tolvane.QV.Rewards;

/// <summary>The chosen box, opened with its keys or for money.</summary>
public sealed class TreasurePackUI : Widget
{
    const int Several = 5;
    const int MostKeys = 8;

    /// <summary>The packs with one key and with five; the number of the box is added.</summary>
    const int OnePack = 1000,
        FivePack = 2000;

    readonly Image chest = new(null, 250) { Solid = false };
    readonly Label lblName = new("", Style.Large) { Fits = true };
    readonly Label lblAbout = new("", Style.Soft) { Grow = 1 };
    readonly PrimaryButton btnFree = new("boxes_open_free") { Name = LessonMarks.OpenFreeBox, Grow = 1 };
    readonly CountDown lblFree = new("boxes_free_next", Style.Soft);
    readonly PriceButton btnKey = new("open_case")
    {
        Name = LessonMarks.OpenBox,
        Kind = ButtonKind.Primary,
        Grow = 1,
    };
    readonly MoneyButton btnOne = new(word: "×1") { Grow = 1 };
    readonly MoneyButton btnFive = new(word: "×5") { Grow = 1 };

    /// <summary>For boxes that cost money: the till brings their keys.</summary>
    readonly Row forMoney = new() { Gap = 20, Grow = 2 };
    TreaSureModel? treasureModel;

    public TreasurePackUI()
    {
        btnFree.Clicked = OpenFree;
        btnKey.Clicked = OpenTreasureByKey;
        btnOne.Clicked = () => OpenTreasure(1);
        btnFive.Clicked = () => OpenTreasure(Several);
        lblFree.Ended = PlayerEvents.Instance.RaiseMoneyChanged;
        var facts = new Column
        {
            Gap = 8,
            Across = null,
            Grow = 1,
            Children =
            [
                lblName,
                lblAbout,
                lblFree,
                new Row { Gap = 20, Children = [btnFree, btnKey, btnOne, btnFive, forMoney] },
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
                        Across = null,
                        Children = [chest, facts],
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
            chest.Punch(0.15f, 0.4f).RealTime();
            ShowPacks(box);
        }
        treasureModel = box;
        chest.Sign = box.Picture;
        lblName.Text = box.name;
        lblAbout.Text = box.description;
        ReloadTreasure(box);
    }

    void ShowPacks(TreaSureModel box)
    {
        forMoney.DestroyChildrenNow();
        forMoney.Active = box.treasurePriceType == TreasurePriceType.IAP && MainController.SellPack is not null;
        if (!forMoney.Active)
            return;
        foreach (var (pack, word) in ((int, string)[])[(OnePack + box.id, "×1  {0}"), (FivePack + box.id, "×5  {0}")])
        {
            var buy = MainController.SellPack!(pack, word);
            buy.Grow = 1;
            forMoney.Add(buy);
        }
    }

    void ReloadTreasure(TreaSureModel box)
    {
        var sold = box.treasurePriceType is TreasurePriceType.Coins or TreasurePriceType.Gem;
        btnOne.Active = sold;
        btnFive.Active = sold;
        var free = FreeBoxes.Left(box.id);
        var pause = FreeBoxes.Pause(box.id);
        btnFree.Active = free > 0 && pause == 0;
        lblFree.Active = free > 0 && pause > 0;
        btnKey.Active = box.Keys > 0 && !btnFree.Active;
        btnFree.News = free > 1 ? Numbers.Of(free) : "";
        if (lblFree.Active)
            lblFree.Left = pause;
        btnKey.Prices = [new(box.KeyPicture, "1")];
        btnKey.News = box.Keys > 1 ? Numbers.Of(box.Keys) : "";
        ShowPrice(btnOne, box, 1);
        ShowPrice(btnFive, box, Several);
    }

    static void ShowPrice(MoneyButton button, TreaSureModel box, int count)
    {
        var (price, gems) = PriceOf(box, count);
        button.Ask(price, forCoins: !gems);
    }

    static (int Amount, bool Gems) PriceOf(TreaSureModel box, int count) =>
        box.treasurePriceType == TreasurePriceType.Gem
            ? (count == Several ? box.x5Gem : box.x1Gem, true)
            : (count == Several ? box.x5Coin : box.x1Coin, false);

    public void OpenTreasure(int numbOpen)
    {
        if (treasureModel is not { treasurePriceType: TreasurePriceType.Coins or TreasurePriceType.Gem } box)
            return;
        var (price, gems) = PriceOf(box, numbOpen);
        if (gems)
            GemQuestion.Spend(
                numbOpen > 1 ? $"{Texts.Of(box.name)} ×{numbOpen}" : box.name,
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

    public void OpenTreasureByKey()
    {
        if (treasureModel is not { } box)
            return;
        var most = Math.Min(box.Keys, MostKeys);
        if (most < 2)
            Use(box, most);
        else
            Main.ShowPopupConfirm(
                "",
                Texts.Of("boxes_open_ask", $"<color=green>{Texts.Of(box.name)}</color>"),
                $"×{most}",
                () => Use(box, most),
                () => Use(box, 1),
                "×1",
                about: box.Picture
            );
    }

    static void Use(TreaSureModel box, int keys)
    {
        if (keys < 1 || box.Keys < keys)
            return;
        DevuriSaveGameManager.instance.treasureSaveData.SetTreasureKey(box.id, box.Keys - keys);
        BoxOpening.Open(box, keys);
    }
}
