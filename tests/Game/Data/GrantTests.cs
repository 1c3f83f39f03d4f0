namespace Tolvane.QV.Tests;

public sealed class GrantTests : TestHost
{
    static GameItemManager Grants => GameItemManager.GetInstance();

    [Fact]
    public void TheLastMaterialMakesARecipeReady()
    {
        Grants.ClaimBonusItem(new() { bonusItemTypes = BonusItems.BonusItemType.Recipe, itemID = 10, numbItems = 1 }, false, CurrencySource.Other);
        Assert.Equal(0, CraftManager.GetInstance().numbCanCraft);
        foreach (var material in CraftManager.GetInstance().GetCraftModelByID(10)!.listCraftItems)
            Grants.ClaimItem(new() { materialId = material.itemId, numbMaterial = material.numbItem });
        Assert.Equal(1, CraftManager.GetInstance().numbCanCraft);
    }

    [Fact]
    public void TheBetterFreeItemIsFound()
    {
        var (weak, strong) = (Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 1), Owned.AddNewItems(Game.GetItemWithId(1)!, 1, 9));
        Assert.Same(strong._itemModel, Grants.GetStrongestItem(weak._itemModel));
        Assert.Null(Grants.GetStrongestItem(strong._itemModel));
        strong._itemModel!.equip = 1;
        Assert.Null(Grants.GetStrongestItem(weak._itemModel));
    }
}
