namespace Tolvane.QV.Progression;

/// <summary>Adds methods to <see cref="MainController"/> that open the popups about allies.</summary>
public static class AllyPopups
{
    extension(MainController main)
    {
        /// <summary>Opens the page of an ally. The player need not have the ally yet.</summary>
        public void ShowPopupAlliesDetail(CharacterModel ally) =>
            PopupManager.Open<HeroSupportDetailUI>().SetHeroData(ally);
    }
}
