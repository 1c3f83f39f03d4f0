namespace Tolvane.QV.Frame;

public sealed partial class MainController
{
    /// <summary>One of the player's allies, or one whom he could get.</summary>
    public void ShowPopupAlliesDetail(CharacterModel ally) => PopupManager.Open<HeroSupportDetailUI>().SetHeroData(ally);
}
