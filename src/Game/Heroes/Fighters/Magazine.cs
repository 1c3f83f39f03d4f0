namespace Tolvane.QV.Heroes;

/// <summary>Counts the shots of a gun and has it reloaded when it is empty. The player's own shots are never refused.</summary>
public sealed class Magazine
{
    Component? owner;
    GunReloadControl? display;
    int size;
    int shots;
    float reloadTime;

    /// <summary>Some kinds of heroes never reload.</summary>
    public bool IsEnabled { get; set; }
    public bool IsEmpty => IsEnabled && size >= 1 && shots >= size;

    public void Load(Component owner, ItemModel weapon)
    {
        this.owner = owner;
        size = weapon.numbBullet;
        reloadTime = weapon.ReloadSeconds;
        display = owner.Node.Find<GunReloadControl>();
        display?.Node.Active = IsEnabled;
        Reload();
    }

    public void Reload()
    {
        shots = 0;
        display?.UpdateBullet(size, size);
    }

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
