namespace Tolvane.QV.Battle;

/// <summary>How an item can be had now; a video comes before its price.</summary>
public enum ItemWay
{
    Owned,
    Video,
    Price,
}

/// <summary>One kind of battle item: its stock, from which level on it can be used, and what happens when the stock is empty.</summary>
public abstract partial class BattleItemControl : Component
{
    /// <summary>The id of the item's stock row and of its description.</summary>
    public required int skillID { get; init; }
    public int gemPrize { get; init; }
    public int coinsPrice { get; init; }
    public required Feature feature { get; init; }

    /// <summary>How many were bought in this battle.</summary>
    public int numbUsed { get; protected set; }
    public SkillItemDBModel _skillItemDBModel => field ??= SkillManager.instance.GetSkillItemDBModel(skillID);
    public int Stock => _skillItemDBModel.numb;

    /// <summary>Name, picture and explanation.</summary>
    public ItemSkillAssetData? Design =>
        field ??= GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(skillID);

    public bool IsLocked => !Features.IsUnlocked(feature);

    /// <summary>The part of the cool-down that is left.</summary>
    public virtual float CooldownShare => 0;

    /// <summary>What one more costs now.</summary>
    public abstract Price Price { get; }
    public ItemWay Way =>
        Stock > 0 ? ItemWay.Owned
        : VideosLeft > 0 ? ItemWay.Video
        : ItemWay.Price;
    protected bool Ready => !IsLocked && CooldownShare == 0 && IsPlaying;

    protected static bool IsPlaying => GamePlayController.instance is { gameStatus: GameStatus.Play };

    /// <summary>The player taps the item in the row.</summary>
    public void Press()
    {
        if (Stock > 0)
            UsedSkill();
        else if (Ready)
            MainController.GetInstance().ShowAlertAutoHide("", "battle_item_none");
    }

    /// <summary>The player taps it in the box, where it can also be had.</summary>
    public void UsedSkill() => UsedSkill(Way);

    /// <param name="way">Who wants no video may pay at once.</param>
    public void UsedSkill(ItemWay way)
    {
        if (!Ready || !Require(UselessReason is null, UselessReason ?? ""))
            return;
        if (Stock > 0)
            Use();
        else if (way == ItemWay.Video)
            UsedSkillAds();
        else
            Buy();
    }

    /// <summary>Says why it would be wasted now.</summary>
    protected virtual string? UselessReason => null;

    /// <summary>Uses one of the stock.</summary>
    protected abstract void Use();
    protected abstract void Buy();

    /// <summary>It can be dragged to its place on the field.</summary>
    public virtual bool CanDrag => false;

    /// <param name="held">The finger that lies on it carries it; otherwise the next tap on the field says where.</param>
    public virtual void StartPlacing(bool held) { }

    /// <summary>Adds to the stock, or takes from it.</summary>
    public void InCreaseSkillNumb(int numb) => SkillManager.instance.InCreaseItemSkill(skillID, numb);

    /// <summary>Says what is missing in a line that goes by itself: the battle goes on.</summary>
    protected static bool Require(bool enough, string missing)
    {
        if (!enough)
            MainController.GetInstance().ShowAlertAutoHide("", missing);
        return enough;
    }

    protected void BuyForGems(int price, Action then) =>
        PurchaseConfirmation.SpendGems(
            Design?.name ?? "",
            price,
            CurrencySpendSource.BuyItems,
            () =>
            {
                then();
                return true;
            }
        );
}
