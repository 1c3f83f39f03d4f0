using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Data;

/// <summary>Turns rewards into what the player owns. Each road credits its own kinds of reward and ignores the others.</summary>
public sealed partial class GameItemManager
{
    public static GameItemManager GetInstance() => Singletons.Get<GameItemManager>();

    static PlayerManager Store => PlayerManager.GetInstance();
    static GameNotifiManager News => GameNotifiManager.GetInstance();

    /// <summary>Gifts, prizes and offers.</summary>
    public void ClaimBonusItem(BonusItems reward, bool show, CurrencySource currencySource)
    {
        var count = PlayerDataModel.Held(reward.numbItems);
        switch (reward.bonusItemTypes)
        {
            case <= Kind.Material:
                AddItem(reward.itemID, count, reward.levelBonus);
                break;
            case Kind.AllyHero:
                if (reward.numbItems == 0) reward.numbItems = count = 1;
                for (var i = 0; i < count; i++) AddAlly(reward.itemID);
                break;
            case Kind.MainHero:
                AddMainHero(reward.itemID, reward.itemRank, count);
                break;
            case Kind.LootBox or Kind.Treasure:
                DevuriSaveGameManager.instance.AddTreasureKey(count, null, reward.itemID);
                break;
            case Kind.Recipe:
                AddRecipe(reward.itemID, count);
                break;
            case Kind.Coins:
                AddMoney(player => player.IncreaseMoney(reward.numbItems, currencySource));
                break;
            case Kind.Gem:
                AddMoney(player => player.IncreaseDiamond(count, currencySource));
                break;
        }
    }

    /// <summary>The rewards of quest steps.</summary>
    public void ClaimBonusItem(BonusItems reward, int amount)
    {
        switch (reward.bonusItemTypes)
        {
            case Kind.AllyHero:
                AddAlly(reward.itemID);
                break;
            case Kind.Coins or Kind.Gem:
                ClaimBonusItem(new BonusItems { bonusItemTypes = reward.bonusItemTypes, numbItems = amount }, false, CurrencySource.Other);
                PlayerEvents.Instance.RaiseMoneyGiven(reward.bonusItemTypes == Kind.Coins ? amount : 0, reward.bonusItemTypes == Kind.Gem ? amount : 0);
                break;
            case not Kind.Treasure:
                var some = new BonusItems();
                some.CopyDataFromOther(reward);
                some.numbItems = amount;
                ClaimBonusItem(some, false, CurrencySource.Other);
                break;
        }
    }

    public void ClaimQuestReward(bool isDaily, QuestTypeModel quest, int parentQuestId, Action? action)
    {
        foreach (var reward in quest.RewardItems) ClaimBonusItem(reward.items, reward.numb);
        if (isDaily) Store.AddDailyQuestClaimList(parentQuestId, quest.Id);
        else Store.AddQuestClaimList(parentQuestId, quest.Id);
        action?.Invoke();
        SoundManager.PlaySound(SoundManager.CollectReward);
    }

    public void ClaimItem(BonusMaterial reward) => AddItem(reward.materialId, reward.numbMaterial, 1);

    /// <summary>The prize of a box; the item id -1 stands for raid tickets.</summary>
    public void ClaimTreasureItem(TreasureItemModel prize)
    {
        var id = prize.items.itemID;
        if (id == -1) AddRaidTickets(prize.numb);
        else if (prize.items.bonusItemTypes <= Kind.Material) AddItem(id, prize.numb, 1);
        else if (prize.items.bonusItemTypes == Kind.AllyHero) AddAlly(id);
        else if (prize.items.bonusItemTypes == Kind.MainHero) AddMainHero(id, prize.items.itemRank, prize.numb);
        else if (prize.items.bonusItemTypes == Kind.Recipe) AddRecipe(id, prize.numb);
    }

    public void ClaimBlackMarketItem(BlackMarketItemModel offer)
    {
        if (offer.items.itemID == -1) AddRaidTickets(offer.items.numbItems);
        else ClaimBonusItem(offer.items, true, CurrencySource.Other);
    }
}
