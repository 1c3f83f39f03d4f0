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

    /// <summary>
    /// Whether the magazine can run empty, so that the weapon has to be reloaded. False for heroes who never reload.
    /// </summary>
    public bool CanRunEmpty { get; set; }
    public bool IsEmpty => CanRunEmpty && size >= 1 && shotsFired >= size;

    /// <summary>Assigns <paramref name="weapon"/> and fills the magazine with its number of shots.</summary>
    /// <param name="owner">The component of the hero. Its node may contain a <see cref="GunReloadControl"/>.</param>
    public void Load(Component owner, ItemModel weapon)
    {
        this.owner = owner;
        size = weapon.numbBullet;
        reloadTime = weapon.ReloadSeconds;
        reloadDisplay = owner.Node.Find<GunReloadControl>();
        reloadDisplay?.Node.Active = CanRunEmpty;
        Refill();
    }

    /// <summary>Fills the magazine immediately, without the time for reloading.</summary>
    public void Refill()
    {
        shotsFired = 0;
        reloadDisplay?.UpdateBullet(size, size);
    }

    /// <summary>
    /// Removes one shot from the magazine. If it was the last one, reloading starts automatically. Does nothing while
    /// the weapon is reloading, or if <see cref="CanRunEmpty"/> is false.
    /// </summary>
    public void RemoveShot()
    {
        if (!CanRunEmpty || size < 1 || IsEmpty)
            return;
        shotsFired++;
        reloadDisplay?.UpdateBullet(size - shotsFired, size);
        if (!IsEmpty)
            return;
        reloadDisplay?.ReloadGunBullet(reloadTime);
        owner!.Delay(reloadTime, Refill);
    }
}
