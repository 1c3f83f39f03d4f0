namespace Tolvane.QV.Battle;

/// <summary>The ways to get a battle item. A video is offered before the price.</summary>
public enum ItemSource
{
    Owned,
    Video,
    Price,
}

/// <summary>
/// A kind of battle item, such as a repair kit or a barrier, which the player uses up during a battle. Contains the
/// stock, the price and the conditions for using it.
/// </summary>
public abstract partial class BattleItemControl : Component
{
    /// <summary>The ID of the item. Its stock and its description have the same ID.</summary>
    public required int skillID { get; init; }

    /// <summary>The price of the first item in gems.</summary>
    public int gemPrize { get; init; }

    /// <summary>The price of the first item in coins, or 0 if the item can't be bought for coins.</summary>
    public int coinsPrice { get; init; }

    /// <summary>The feature that unlocks the item.</summary>
    public required Feature feature { get; init; }

    /// <summary>The number of items of this kind that the player has bought in this battle.</summary>
    public int numbUsed { get; protected set; }

    /// <summary>The player's saved stock of this item.</summary>
    public SkillItemDBModel _skillItemDBModel => field ??= SkillManager.instance.GetSkillItemDBModel(skillID);

    /// <summary>The number of items that the player owns.</summary>
    public int Stock => _skillItemDBModel.numb;

    /// <summary>The name, picture and description of the item, or null if there are none.</summary>
    public ItemSkillAssetData? AssetData =>
        field ??= GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(skillID);

    public bool IsLocked => !Features.IsUnlocked(feature);

    /// <summary>The share of the cooldown that is left, from 1 to 0.</summary>
    public virtual float CooldownShare => 0;

    /// <summary>The current price of one more item.</summary>
    public abstract Price Price { get; }

    /// <summary>The way in which the player can get the item now.</summary>
    public ItemSource Source =>
        Stock > 0 ? ItemSource.Owned
        : VideosLeft > 0 ? ItemSource.Video
        : ItemSource.Price;

    /// <summary>Whether the item can be used or bought now.</summary>
    protected bool IsReady => !IsLocked && CooldownShare == 0 && IsPlaying;

    protected static bool IsPlaying => GamePlayController.instance is { gameStatus: GameStatus.Play };

    /// <summary>
    /// Called when the player taps the item in the bottom row. Uses it, or shows a message if there is none left.
    /// </summary>
    public void Press()
    {
        if (Stock > 0)
            UsedSkill();
        else if (IsReady)
            MainController.GetInstance().ShowAlertAutoHide("", "battle_item_none");
    }

    /// <summary>Uses the item. If there is none left, the player gets one for a video or for its price.</summary>
    public void UsedSkill() => UsedSkill(Source);

    /// <summary>Uses the item. If there is none left, the player gets one in the given way.</summary>
    /// <param name="source">The way to get the item: a video or the price.</param>
    public void UsedSkill(ItemSource source)
    {
        if (!IsReady || !CheckOrAlert(UselessReason is null, UselessReason ?? ""))
            return;
        if (Stock > 0)
            Use();
        else if (source == ItemSource.Video)
            UsedSkillAds();
        else
            Buy();
    }

    /// <summary>The localisation key of the reason why the item would be wasted now, or null if it is useful.</summary>
    protected virtual string? UselessReason => null;

    /// <summary>Uses an item from the stock. An item that needs a position is placed first.</summary>
    protected abstract void Use();

    /// <summary>Lets the player buy an item for its current price, then uses it.</summary>
    protected abstract void Buy();

    /// <summary>Whether the player can drag the item to a position on the field.</summary>
    public virtual bool CanDrag => false;

    /// <summary>Lets the player choose a position on the field for the item.</summary>
    /// <param name="isDragged">
    /// Whether the player is already dragging the item. If not, the next tap on the field selects the position.
    /// </param>
    public virtual void StartPlacing(bool isDragged) { }

    /// <summary>Adds items to the stock. A negative number removes them.</summary>
    public void InCreaseSkillNumb(int numb) => SkillManager.instance.InCreaseItemSkill(skillID, numb);

    /// <summary>
    /// Returns <paramref name="condition"/>. If it is false, shows a message that disappears automatically, so that the
    /// battle can continue.
    /// </summary>
    /// <param name="messageKey">The localisation key of the message.</param>
    protected static bool CheckOrAlert(bool condition, string messageKey)
    {
        if (!condition)
            MainController.GetInstance().ShowAlertAutoHide("", messageKey);
        return condition;
    }

    /// <summary>
    /// Lets the player buy something for gems. Calls <paramref name="onConfirmed"/> if the player confirms.
    /// </summary>
    protected void BuyForGems(int price, Action onConfirmed) =>
        PurchaseConfirmation.SpendGems(
            AssetData?.name ?? "",
            price,
            CurrencySpendSource.BuyItems,
            () =>
            {
                onConfirmed();
                return true;
            }
        );
}
