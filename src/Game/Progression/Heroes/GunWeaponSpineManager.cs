namespace Tolvane.QV.Progression;

/// <summary>Shows a gun in a hero's hands on screens outside battles.</summary>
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
