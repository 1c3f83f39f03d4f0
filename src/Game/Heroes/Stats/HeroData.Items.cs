namespace Tolvane.QV.Heroes;

public sealed partial class HeroData
{
    /// <summary>Takes a hero or an ally with what it wears.</summary>
    public void SetHeroModel(CharacterModel hero)
    {
        if (hero.isSupport) { SetAlliesHeroModel(hero); return; }
        curHero = hero;
        listItems.Clear();
        if (!Owned.listMainHeroesDB.TryGetValue(hero.charID, out var row)) return;
        heroDBModel = row;
        Wear(row.itemWeapon, row.itemArmor, row.itemArtifact);
    }
    public void SetAlliesHeroModel(CharacterModel hero)
    {
        curHero = hero;
        if (!Owned.listAllyHeroesDB.TryGetValue(hero.index, out var row)) return;
        listItems.Clear();
        Wear(row.itemWeapon, row.itemArmor, row.itemArtifact);
    }

    void Wear(params ReadOnlySpan<int> ids)
    {
        foreach (var id in ids)
        {
            if (id <= 0 || !Owned.listAllItemsDB.TryGetValue(id, out var owned) || owned._itemModel is not { } item) continue;
            (item.equip, item.heroQuipID) = (1, curHero!.charID);
            listItems.Add(item);
            if (id == ids[0]) weaponID = item.itemID;
        }
    }

    public ItemModel? GetWeaponModel() => listItems.Find(static item => item.itemType == ItemType.Weapon);
    public float GetBulletSpeed() => Items(static i => i.itemType == ItemType.Weapon ? i.bulletModel.speed : 0);
    public int GetNumbTarget() => (int)Items(static i => i.itemType == ItemType.Weapon ? i.bulletModel.numbTarget : 0);
}
