namespace Tolvane.QV.Tests;

public sealed class GameItemManagerTests : TestHost
{
    static GameItemManager Manager => GameItemManager.GetInstance();

    [Fact]
    public void RecipeIsCraftableWhenLastMaterialArrives()
    {
        Manager.ClaimBonusItem(
            new()
            {
                bonusItemTypes = BonusItems.BonusItemType.Recipe,
                itemID = 10,
                numbItems = 1,
            },
            false,
            CurrencySource.Other
        );
        Assert.Equal(0, CraftManager.GetInstance().numbCanCraft);
        foreach (var material in CraftManager.GetInstance().GetCraftModelByID(10)!.listCraftItems)
            Reward.Give(
                [new(BonusItems.BonusItemType.Material, material.numbItem, material.itemId)],
                CurrencySource.Other
            );
        Assert.Equal(1, CraftManager.GetInstance().numbCanCraft);
    }
}
