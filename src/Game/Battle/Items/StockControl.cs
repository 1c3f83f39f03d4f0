namespace Tolvane.QV.Battle;

/// <summary>One kind of item in the bar: its stock, from which level on it can be used, and what happens when the stock is empty.</summary>
public abstract partial class StockControl : Component
{
    /// <summary>The id of the item's stock row and of its description.</summary>
    public required int skillID { get; init; }
    public int gemPrize { get; init; }
    public int coinsPrice { get; init; }
    public required Feature feature { get; init; }

    /// <summary>How many were bought in this battle.</summary>
    public int numbUsed { get; protected set; }
    public SkillItemDBModel _skillItemDBModel => field ??= SkillManager.instance.GetSkillItemDBModel(skillID);

    public bool Locked => !Opens.IsOpen(feature);
    /// <summary>The part of the cool-down that is left.</summary>
    public virtual float Cover => 0;
    /// <summary>What one more costs now.</summary>
    public abstract Price Price { get; }

    protected static bool Playing => GamePlayController.instance is { gameStatus: GameStatus.Play };

    /// <summary>The player taps the button.</summary>
    public abstract void Press();
    public void InfoAction() => GamePopupInGameController.instance?.ShowpopupItemDetail(_skillItemDBModel);

    /// <summary>Adds to the stock, or takes from it.</summary>
    public void InCreaseSkillNumb(int numb) => SkillManager.instance.InCreaseItemSkill(skillID, numb);

    /// <summary>Says what is missing in a line that goes by itself: the battle goes on.</summary>
    protected static bool Afford(bool enough, string missing)
    {
        if (!enough) MainController.GetInstance().ShowAlertAutoHide("", missing);
        return enough;
    }
    protected static bool BuyForGems(int price)
    {
        if (!Afford(Player.diamond >= price, "alert_no_cash_buy")) return false;
        Player.DecreaseDiamond(price, CurrencySpendSource.BuyItems);
        Paid();
        return true;
    }
    /// <summary>What was bought is saved at once, so its price must be too.</summary>
    protected static void Paid()
    {
        Owned.SavePlayerData();
        PlayerEvents.Instance.RaiseMoneyChanged();
        SoundManager.PlaySound(SoundManager.Buy);
    }
}
