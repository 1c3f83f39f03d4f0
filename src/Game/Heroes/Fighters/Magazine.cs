namespace Tolvane.QV.Heroes;

/// <summary>
/// The magazine of a hero's weapon. When it is empty, it reloads automatically. Meanwhile automatic fire stops, but the
/// player can still aim and fire.
/// </summary>
public sealed class Magazine
{
    Component? owner;
    GunReloadControl? display;
    int size;
    int shots;
    float reloadTime;

    /// <summary>Whether the hero has to reload. Some heroes never do.</summary>
    public bool IsEnabled { get; set; }
    public bool IsEmpty => IsEnabled && size >= 1 && shots >= size;

    /// <summary>Fills the magazine with the shots of a weapon.</summary>
    /// <param name="owner">The component of the hero. Its node may contain a <see cref="GunReloadControl"/>.</param>
    public void Load(Component owner, ItemModel weapon)
    {
        this.owner = owner;
        size = weapon.numbBullet;
        reloadTime = weapon.ReloadSeconds;
        display = owner.Node.Find<GunReloadControl>();
        display?.Node.Active = IsEnabled;
        Reload();
    }

    /// <summary>Fills the magazine immediately.</summary>
    public void Reload()
    {
        shots = 0;
        display?.UpdateBullet(size, size);
    }

    /// <summary>Removes one shot. After the last one, reloading starts.</summary>
    public void CountShot()
    {
        if (!IsEnabled || size < 1)
            return;
        shots++;
        display?.UpdateBullet(Math.Max(0, size - shots), size);
        if (shots != size)
            return;
        display?.ReloadGunBullet(reloadTime);
        owner!.Delay(reloadTime, Reload);
    }
}
