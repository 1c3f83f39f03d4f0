using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Data;

public sealed partial class GameItemManager
{
    /// <summary>Credits a bundle without showing it.</summary>
    public void ClaimBonusItemModel(LevelBonusItemModel bundle, CurrencySource currencySource)
    {
        bundle.numbBonus = Math.Max(1, bundle.numbBonus);
        var id = (int)bundle.bonusValue;
        var count = PlayerDataModel.Held(bundle.numbBonus);
        if (bundle.bonusItemTypes <= Kind.ItemArtifact) AddCopies(id, count, Math.Max(1, bundle.itemRank));
        else if (bundle.bonusItemTypes == Kind.MainHero) AddHeroCards(id, UnlockMainHero(id, bundle.itemRank, -1) + (long)count);
        else if (bundle.bonusItemTypes == Kind.Treasure) AddKeys(id, count);
        else if (bundle.bonusItemTypes is Kind.InGameItem or Kind.InGameSkill) AddBattleItem(bundle.bonusItemTypes, id, count);
        else if (bundle.bonusItemTypes == Kind.PVPBot) PvpPetManager.GetInstance().UnloclPetWithID(id);
        AddMoney(player => Credit(player, bundle, currencySource));
    }

    static void Credit(PlayerDataModel player, LevelBonusItemModel bundle, CurrencySource source)
    {
        var amount = (double)bundle.bonusValue * bundle.numbBonus;
        var whole = (int)Math.Min(amount, int.MaxValue);
        switch (bundle.bonusItemTypes)
        {
            case Kind.Coins: player.IncreaseMoney(amount, source); break;
            case Kind.Gem: player.IncreaseDiamond(whole, source); break;
            case Kind.ResearchPoint: player.IncreaseReSearchPoint(amount, source); break;
            case Kind.Scrap: player.IncreaseScrap(amount, source); break;
            case Kind.HolyBalm: player.IncreaseVipToken(whole, source); break;
            case Kind.PVPEnergy: player.IncreasePvpEnergy(PlayerDataModel.Held(bundle.bonusValue), source); break;
        }
    }

    internal static void AddCopies(int itemID, long count, int evolution, int level = 1)
    {
        if (Game.GetItemWithId(itemID) is not { } design) return;
        for (var i = 0; i < count; i++) Owned.AddNewItems(design, 1, level, evolution);
    }

    static void AddKeys(int treasureID, int count)
    {
        if (LootBoxManager.GetInstance().GetTreaSureModelWithID(treasureID) is { } box) DevuriSaveGameManager.instance.AddTreasureKey(count, box, 0);
    }

    static void AddBattleItem(Kind kind, int itemID, int count)
    {
        var table = GamePlaySourceManager.GetInstance().itemIngameAssetData;
        if ((kind == Kind.InGameSkill ? table.GetItemWithID(itemID)?.id : table.GetItemOtherID(itemID)?.id) is { } id) SkillManager.instance.InCreaseItemSkill(id, count);
    }
}
