namespace Tolvane.QV.Heroes;

/// <summary>Shows the magazine under a hero's gun: the shots that are left, and the reload as a bar that fills.</summary>
public sealed class GunReloadControl : Component
{
    const float LetterSize = 21;

    readonly FieldGauge bar = new("Magazine", Style.Progress);
    readonly FieldText lblNumbBullet = new() { LetterStyle = LetterStyle.Outlined(LetterSize, Color.White) };
    double reloadStart;
    float reloadTime;

    protected override void OnCreate()
    {
        Node.Add(bar);
        Node.Add(lblNumbBullet);
    }

    public void UpdateBullet(int numbBullet, int capcity)
    {
        bar.Value = capcity > 0 ? numbBullet / (float)capcity : 0;
        reloadTime = 0;
        lblNumbBullet.Text = $"{Numbers.Format(numbBullet)}/{Numbers.Format(capcity)}";
    }

    public void ReloadGunBullet(float timeReload)
    {
        reloadStart = Time.Now;
        reloadTime = timeReload;
    }

    protected override void OnFrame()
    {
        if (reloadTime > 0)
            bar.Value = (float)Math.Min(1, (Time.Now - reloadStart) / reloadTime);
    }
}
