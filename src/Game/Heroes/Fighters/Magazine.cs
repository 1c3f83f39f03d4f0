namespace Tolvane.QV.Heroes;

/// <summary>
/// The magazine of a hero's weapon. When it is empty, it reloads automatically. During this time, the hero only fires
/// if the player aims.
/// </summary>
public sealed class Magazine
{
    Component? owner;
    GunReloadControl? reloadDisplay;
    int size;
    int shotsFired;
    float reloadTime;

    /// <summary>Whether the hero has to reload. Some heroes never do.</summary>
    public bool NeedsReloading { get; set; }
    public bool IsEmpty => NeedsReloading && size >= 1 && shotsFired >= size;

    /// <summary>Fills the magazine with the shots of a weapon.</summary>
    /// <param name="owner">The component of the hero. Its node may contain a <see cref="GunReloadControl"/>.</param>
    public void Load(Component owner, ItemModel weapon)
    {
        this.owner = owner;
        size = weapon.numbBullet;
        reloadTime = weapon.ReloadSeconds;
        reloadDisplay = owner.Node.Find<GunReloadControl>();
        reloadDisplay?.Node.Active = NeedsReloading;
        Reload();
    }

    /// <summary>Fills the magazine immediately.</summary>
    public void Reload()
    {
        shotsFired = 0;
        reloadDisplay?.UpdateBullet(size, size);
    }

    /// <summary>Removes one shot. After the last one, reloading starts.</summary>
    public void CountShot()
    {
        if (!NeedsReloading || size < 1)
            return;
        shotsFired++;
        reloadDisplay?.UpdateBullet(Math.Max(0, size - shotsFired), size);
        if (shotsFired != size)
            return;
        reloadDisplay?.ReloadGunBullet(reloadTime);
        owner!.Delay(reloadTime, Reload);
    }
}
