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

    /// <summary>The game feature that the player must unlock before using the item.</summary>
    public required Feature RequiredFeature { get; init; }

    /// <summary>The number of items of this kind that the player has bought in this battle.</summary>
    public int numbUsed { get; protected set; }

    /// <summary>The player's saved stock of this item.</summary>
    public SkillItemDBModel _skillItemDBModel => field ??= SkillManager.instance.GetSkillItemDBModel(skillID);

    /// <summary>The number of items of this kind that the player owns.</summary>
    public int Stock => _skillItemDBModel.numb;

    /// <summary>The name, picture and description of the item, or null if there are none.</summary>
    public ItemSkillAssetData? AssetData =>
        field ??= GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(skillID);

    /// <summary>Whether the player can't use the item in this battle. It is then hidden.</summary>
    public virtual bool IsLocked => !Features.IsUnlocked(RequiredFeature);

    /// <summary>The remaining fraction of the item's cooldown, from 1 to 0. The item can be used at 0.</summary>
    public virtual float CooldownFractionLeft => 0;

    /// <summary>The price of the next item of this kind, in coins or gems.</summary>
    public abstract Price Price { get; }

    /// <summary>
    /// The current way to get the item: from the player's stock, by watching a rewarded video, or by paying its price.
    /// </summary>
    public ItemSource Source =>
        Stock > 0 ? ItemSource.Owned
        : VideosLeft > 0 ? ItemSource.Video
        : ItemSource.Price;

    /// <summary>
    /// Whether the player can use or buy the item now. The item must be unlocked, its cooldown must be over, and the
    /// battle must be running.
    /// </summary>
    protected bool IsReady => !IsLocked && CooldownFractionLeft == 0 && IsPlaying;

    protected static bool IsPlaying => GamePlayController.instance is { gameStatus: GameStatus.Play, IsDecided: false };

    /// <summary>
    /// Called when the player taps the item in the row at the lower edge of the screen. Uses the item, or shows a
    /// message if the player has none.
    /// </summary>
    public void Press()
    {
        if (Stock > 0)
            UsedSkill();
        else if (IsReady)
            MainController.GetInstance().ShowAlertAutoHide("", "battle_item_none");
    }

    /// <summary>
    /// Uses an item from the player's stock. If there is none left, the player gets one for a rewarded video or for its
    /// price.
    /// </summary>
    public void UsedSkill() => UsedSkill(Source);

    /// <summary>
    /// Uses an item from the player's stock. If there is none left, the player gets one for a rewarded video or for its
    /// price, depending on <paramref name="source"/>.
    /// </summary>
    public void UsedSkill(ItemSource source)
    {
        if (!IsReady || !CheckOrAlert(NoEffectMessageKey is null, NoEffectMessageKey ?? ""))
            return;
        if (Stock > 0)
            Use();
        else if (source == ItemSource.Video)
            UsedSkillAds();
        else
            Buy();
    }

    /// <summary>
    /// The localisation key of the message that explains why the item would have no effect now, such as
    /// "battle_castle_whole". Null if the item would have an effect.
    /// </summary>
    protected virtual string? NoEffectMessageKey => null;

    /// <summary>
    /// Uses one item from the player's stock. If the item needs a position on the field, the player chooses it first.
    /// </summary>
    protected abstract void Use();

    /// <summary>Lets the player buy an item for its current price, then uses it.</summary>
    protected abstract void Buy();

    /// <summary>Whether the player can now drag the item to a position on the field.</summary>
    public virtual bool CanDrag => false;

    /// <summary>
    /// Lets the player choose a position on the field for the item. If <paramref name="isDragged"/> is true, the player
    /// is already dragging the item. If not, the next tap on the field selects the position. Does nothing if the item
    /// needs no position.
    /// </summary>
    public virtual void StartPlacing(bool isDragged) { }

    /// <summary>Adds items to the stock. A negative number removes them.</summary>
    public void InCreaseSkillNumb(int numb) => SkillManager.instance.InCreaseItemSkill(skillID, numb);

    /// <summary>
    /// Returns <paramref name="condition"/>. If it is false, also shows the message with the given localisation key for
    /// a short time.
    /// </summary>
    protected static bool CheckOrAlert(bool condition, string messageKey)
    {
        if (!condition)
            MainController.GetInstance().ShowAlertAutoHide("", messageKey);
        return condition;
    }

    /// <summary>
    /// Asks whether the player wants to pay <paramref name="gemPrice"/> gems for the item. If the player accepts and
    /// has enough gems, takes the gems and calls <paramref name="onAccepted"/>, which must give the player the item.
    /// </summary>
    protected void BuyForGems(int gemPrice, Action onAccepted) =>
        PurchaseConfirmation.AskToSpendGems(
            AssetData?.name ?? "",
            gemPrice,
            CurrencySpendSource.BuyItems,
            () =>
            {
                onAccepted();
                return true;
            }
        );
}
