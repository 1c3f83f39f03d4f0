namespace Tolvane.QV.Pvp;

/// <summary>A hero on the field of the arena, with the gun that he carries.</summary>
class PvpHeroView : Node
{
    const float Touched = 0.9f;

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
        Attach(new CircleCollider(Touched) { Offset = new(0, Touched) });
    }

    protected const float RestingAim = 40;

    public CharacterModel Hero { get; }
    public Figure Body { get; }

    /// <summary>Puts him on a place of the arena.</summary>
    public void PlaceAt(Vector2 arena)
    {
        Position = PvpField.ToWorld(arena);
        UniformScale = PvpField.GetFighterSize(arena.Y);
    }
}
