namespace Tolvane.QV.Heroes;

/// <summary>Shows the magazine under a hero's gun, and its reload as a bar that fills.</summary>
public sealed class GunReloadControl : Component
{
    readonly FieldGauge bar = new("Magazine", Style.Progress);
    double reloadStart;
    float reloadTime;

    protected override void OnCreate() => Node.Add(bar);

    public void UpdateBullet(int numbBullet, int capcity) => (bar.Value, reloadTime) = (capcity > 0 ? numbBullet / (float)capcity : 0, 0);
    public void ReloadGunBullet(float timeReload) => (reloadStart, reloadTime) = (Time.Now, timeReload);

    protected override void OnFrame()
    {
        if (reloadTime > 0) bar.Value = (float)Math.Min(1, (Time.Now - reloadStart) / reloadTime);
    }
}
