namespace Tolvane.QV.Progression;

/// <summary>The popups about allies that other subsystems open as well.</summary>
public static class AllyPopups
{
    extension(MainController main)
    {
        /// <summary>One of the player's allies, or one whom he could get.</summary>
        public void ShowPopupAlliesDetail(CharacterModel ally) =>
            PopupManager.Open<HeroSupportDetailUI>().SetHeroData(ally);
    }
}
