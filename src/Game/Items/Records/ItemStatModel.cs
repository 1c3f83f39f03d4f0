namespace Tolvane.QV.Items;

/// <summary>Base values of an item and their growth per level.</summary>
public sealed class ItemStatModel
{
    public int ID;
    public string name = "";
    public CharacterType characterTypes;
    public float dmg, dmgUpdate;
    public float hp, hpUpdate;
    public float armor, armorUpdate;
    public float fireRate, fireRateUpdate;
    public float headShot, headShotUpdate;
}
