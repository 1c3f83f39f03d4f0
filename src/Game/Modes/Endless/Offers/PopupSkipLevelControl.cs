namespace Tolvane.QV.Modes;

/// <summary>Offers shortcuts to farther kilometres, with the tokens of the way. None leads back.</summary>
public sealed class PopupSkipLevelControl : BasePopup
{
    const int numbLevelSkipNormal = 10, numbLevelSkipADS = 20, numbLevelSkipIAP = 50, First = 2, Pack = 706;
    const int NormalPrice = 20, BigPrice = 50, SuperPrice = 300, Vip = 1;

    readonly Column offers = new() { Gap = 24, Across = null };

    static int Km => EndlessRun.Row.numbKm;
    /// <summary>A perk makes all of them longer.</summary>
    static int Target(int length) => length + ReSearchSkillManager.GetInstance().GetLevelSkip();

    /// <summary>The player can ask for it on this part of the road.</summary>
    public static bool IsOffered => Km is >= First and < numbLevelSkipIAP;
    /// <summary>Here it comes by itself, and the shortest one is a gift.</summary>
    public static bool IsGiftAt(int km) => km is First or 10 or 25 or 35;

    public static void Register() => PackServices.Register(new(Pack) { Does = static () => DevuriEndlessManager.SkipToLevel(Target(numbLevelSkipIAP)), Sign = "noto:fast-forward-button" });

    /// <summary>The battle goes on at the other end as soon as the page is closed, also when the way was paid with money.</summary>
    protected override Widget Build() => new PopupFrame("skip_title", Close) { Body = offers, Components = [new PackWatch(sold => { if (sold.packID == Pack) Close(); })] };

    /// <param name="isGift">Whether the shortest one is free.</param>
    public void CheckLevel(bool isGift)
    {
        offers.DestroyChildrenNow();
        if (Km < Target(numbLevelSkipNormal)) Offer("skip_to_level2", numbLevelSkipNormal, isGift ? Free(numbLevelSkipNormal) : Gems(numbLevelSkipNormal, NormalPrice));
        if (Km < Target(numbLevelSkipADS)) Offer("skip_to_level2", numbLevelSkipADS, Player.vipLevel > Vip ? Free(numbLevelSkipADS) : Gems(numbLevelSkipADS, BigPrice));
        if (Km < numbLevelSkipIAP) Offer("skip_level_best_deal2", numbLevelSkipIAP, Gems(numbLevelSkipIAP, SuperPrice), new PackButton(Pack) { Width = 250 });
    }

    void Offer(string words, int length, params ReadOnlySpan<Button> ways)
    {
        var km = Target(length);
        offers.Add(new Well
        {
            Children =
            [
                new Column
                {
                    Gap = 16,
                    Children = [new Label(words, Style.Large) { Values = [km, MPHelper.FormatGameMoney(DesignAsset.Get<EndlessAssetData>().GetTotalTokenOnKM(km))] }, new Row { Gap = 24, Children = Parts.Create<Node>([.. ways]) }],
                },
            ],
        });
    }

    PrimaryButton Free(int length) => new("skip_free") { Width = 250, Height = 112, Clicked = () => Skip(length) };
    MoneyButton Gems(int length, int price) => new(price)
    {
        Width = 250, Height = 112, Kind = ButtonKind.Primary,
        Clicked = () => GemQuestion.Spend("skip_title", price, CurrencySpendSource.SkipLevel, () => Skip(length)),
    };

    void Skip(int length)
    {
        Close();
        DevuriEndlessManager.SkipToLevel(Target(length));
    }
}
