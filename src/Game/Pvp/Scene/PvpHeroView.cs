namespace Tolvane.QV.Pvp;

/// <summary>The figure of a hero in the arena, with the equipped weapon.</summary>
class PvpHeroView : Node
{
    const float TouchRadius = 0.9f;

    public PvpHeroView(Loadout loadout, PvpHeroType side)
        : base(loadout.Hero.name)
    {
        Hero = loadout.Hero;
        Body = Add(
            new Figure(GameAssetDataManager.GetInstance().heroSkillIConData.GetHeroIconSprite(Hero.charID)!)
            {
                IsMirrored = side == PvpHeroType.Opponent,
                AimDegrees = RestingAim,
            }
        );
        if (Array.Find(loadout.Items, static item => item.itemType == ItemType.Weapon) is { } weapon)
            Body.EquipWeapon(weapon.sprItem);
        Attach(new CircleCollider(TouchRadius) { Offset = new(0, TouchRadius) });
    }

    /// <summary>The angle of the weapon in degrees while the hero isn't aiming.</summary>
    protected const float RestingAim = 40;

    public CharacterModel Hero { get; }
    public Figure Body { get; }

    /// <summary>
    /// Moves the figure to a position in arena coordinates, and scales it to match the perspective of the field.
    /// </summary>
    public void PlaceAt(Vector2 arenaPosition)
    {
        Position = PvpField.ToWorld(arenaPosition);
        UniformScale = PvpField.GetFighterScale(arenaPosition.Y);
    }
}
