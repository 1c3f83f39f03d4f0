namespace Tolvane.QV.Items;

/// <summary>The screens of weapons and other items.</summary>
public static class ItemScreens
{
    public static void Register()
    {
        PopupTemplates.Register<PopupSystemsHomeArmory>(ListItemTabController.Template);
        PopupTemplates.Register<ChangeItemUI>(ChangeItemUI.Template);
        PopupTemplates.Register<QuickFusionItemUI>(QuickFusionItemUI.Template);
        PopupTemplates.Register<ListItemFusionUI>(ListItemFusionUI.Template);
        PopupTemplates.Register<RecycleListItemUI>(RecycleListItemUI.Template);
    }
}
