namespace Tolvane.QV.Progression;

/// <summary>The figure of a hero or an ally with the equipped weapon, for screens outside battles.</summary>
public sealed class HeroOutGameUI(float scale) : Widget
{
    readonly HeroData _heroData = new();
    FigureView? view;
    ItemModel? _weaponItem;

    public CharacterModel? curHero { get; private set; }
    public Figure? Figure => view?.Figure;

    public void setHeroData(CharacterModel hero)
    {
        if (view is null || view.Figure.DrawingKey != hero.spritePath)
        {
            view?.DestroyNow();
            view = Add(new FigureView(hero.spritePath!, scale) { Anchor = new(0.5f, 1) });
            _weaponItem = null;
        }
        curHero = hero;
        UpdateWeapon();
    }

    /// <summary>Shows the hero's current weapon, if it has changed.</summary>
    public void UpdateWeapon()
    {
        if (curHero is null || view is null)
            return;
        _heroData.SetHeroModel(curHero);
        if (
            curHero.isSupport
            || (_heroData.GetWeaponModel() ?? MainController.FindPackItem(curHero, ItemType.Weapon)) is not { } weapon
            || weapon == _weaponItem
        )
            return;
        _weaponItem = weapon;
        ShowWeapon();
    }

    /// <summary>
    /// Shows the equipped weapon in the hero's hands. Call it after an animation has replaced the weapon.
    /// </summary>
    public void ShowWeapon()
    {
        if (_weaponItem is { } weapon && curHero is not null && view is not null)
            GunWeaponSpineManager.EquipWeapon(view.Figure, weapon, curHero);
    }
}
