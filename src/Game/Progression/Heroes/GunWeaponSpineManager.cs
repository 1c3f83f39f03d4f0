namespace Tolvane.QV.Progression;

/// <summary>Puts a gun into a hero's hands outside of battle.</summary>
public static class GunWeaponSpineManager
{
    public static void EquipWeapon(Figure figure, ItemModel weapon, CharacterModel hero)
    {
        figure.EquipWeapon(weapon.sprItem);
        if (
            GameAssetDataManager
                .GetInstance()
                .heroSkillIConData.GetHeroIdleAnim(hero.charID)
                ?.ElementAtOrDefault(weapon.gunSkinID - 1) is
            { } idle
        )
            figure.Play(idle, loop: true);
    }
}
