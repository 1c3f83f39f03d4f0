using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Battle;

/// <summary>One reward: what it is and how much of it.</summary>
public sealed class ItemEndGameRewardUI : ItemCell
{
    static GamePrefabsManager Pictures => GamePrefabsManager.GetInstance();

    public ItemEndGameRewardUI(Sign? sign = null, string caption = "", Rarity rarity = Rarity.Common, float side = 168) : base(sign, side) =>
        (Caption, Rarity) = (caption, rarity);

    public void ShowMoney(double amount)
    {
        Amount = MPHelper.FormatNumber(amount);
        Active = amount > 0;
    }

    public void ShowItemBonus(BonusItems reward)
    {
        Active = true;
        Slanted = reward.bonusItemTypes == Kind.ItemWeapon;
        var count = "X" + reward.numbItems;
        if (reward.bonusItemTypes <= Kind.Material && Game.GetItemWithId(reward.itemID) is { } item) Set(Pictures.GetItemSprite(item), count, item.name, (Rarity)item.gameItemType);
        else if (reward.bonusItemTypes == Kind.MainHero && Game.GetMainHeroWithId(reward.itemID) is { } hero)
            Set(GameAssetDataManager.GetInstance().heroSkillIConData.GetHeroIconSprite(hero.charID), count, hero.name, (Rarity)hero.gameItemType);
        else if (reward.bonusItemTypes == Kind.Treasure && LootBoxManager.GetInstance().GetTreaSureModelWithID(reward.itemID) is { } box)
            Set(Pictures.listImgKey[(int)box.treasureType], count, box.name, Rarity.Epic);
    }

    /// <summary>An in-battle item of the player's stock.</summary>
    public void ShowBattleItem(int id, int count)
    {
        Active = true;
        if (GamePlaySourceManager.GetInstance().itemIngameAssetData.GetItemWithID(id) is { } item) Set(item.Image, "x" + count, item.name, Rarity.Rare);
    }

    public void ShowItemBonusDetail(BonusMaterial material)
    {
        if (Game.GetItemWithId(material.materialId) is { } item) Set(Pictures.GetItemSprite(item), "X" + material.numbMaterial, item.name, (Rarity)item.gameItemType);
    }

    public void ClaimItem(BonusMaterial material)
    {
        GameItemManager.GetInstance().ClaimItem(material);
        ShowItemBonusDetail(material);
    }

    void Set(string? picture, string amount, string caption, Rarity rarity)
    {
        (Sign, Amount, Caption, Rarity) = (picture is null ? null : (Sign?)picture, amount, caption, rarity);
        Relayout();
    }
}
