using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Rewards;

/// <summary>Gives the player what a claim popup is about to show.</summary>
static class RewardCredit
{
    static GameItemManager Grants => GameItemManager.GetInstance();

    public static void Give(LevelBonusItemModel bundle, CurrencySource source)
    {
        bundle.numbBonus = Math.Max(1, bundle.numbBonus);
        var amount = PlayerDataModel.Held((long)Math.Min((double)bundle.bonusValue * bundle.numbBonus, int.MaxValue));
        if (bundle.bonusItemTypes == Kind.PVPEnergy) Player.IncreasePvpEnergy(amount, source);
        else if (bundle.bonusItemTypes == Kind.PVPPoint) Player.IncreasePvpPoint(amount, source);
        else Grants.ClaimBonusItemModel(bundle, source);
    }

    public static void Give(BonusItems reward, CurrencySource source)
    {
        if (reward.numbItems < 1) return;
        switch (reward.bonusItemTypes)
        {
            case <= Kind.ItemArtifact:
                GameItemManager.AddCopies(reward.itemID, reward.numbItems, Math.Max(1, reward.itemRank), Math.Max(1, reward.levelBonus));
                break;
            case Kind.MainHero or Kind.LootBox or Kind.Treasure or Kind.InGameSkill or Kind.InGameItem:
                Grants.ClaimBonusItemModel(new() { bonusItemTypes = reward.bonusItemTypes == Kind.LootBox ? Kind.Treasure : reward.bonusItemTypes, bonusValue = reward.itemID, numbBonus = reward.numbItems, itemRank = reward.itemRank }, source);
                break;
            case Kind.Coins or Kind.Gem or Kind.ResearchPoint or Kind.Scrap or Kind.HolyBalm:
                Grants.ClaimBonusItemModel(new() { bonusItemTypes = reward.bonusItemTypes, bonusValue = reward.numbItems, numbBonus = 1 }, source);
                break;
            default:
                Grants.ClaimBonusItem(reward, false, source);
                break;
        }
    }

    /// <summary>The hero of a pack takes the pack's weapon when he still has the one that everybody starts with.</summary>
    public static void ArmHero(IReadOnlyList<BonusItems> pack)
    {
        if (pack.LastOrDefault(static item => item.bonusItemTypes == Kind.MainHero) is not { } newHero || Owned.GetMainHeroWithId(newHero.itemID) is not { } hero) return;
        if (pack.LastOrDefault(static item => item.bonusItemTypes == Kind.ItemWeapon) is not { } gun || HeroItems.Worn(hero, ItemType.Weapon) is not { itemID: 1, level: 1 }) return;
        if (Owned.GetNewsestItemWithID(gun.itemID)?._itemModel is { } weapon) HeroItems.Wear(hero, weapon);
    }
}
