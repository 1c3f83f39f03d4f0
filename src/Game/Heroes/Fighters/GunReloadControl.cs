namespace Tolvane.QV.Heroes;

/// <summary>
/// The display of a hero's magazine, with the remaining shots as a number and a bar. The bar also shows the progress of
/// reloading.
/// </summary>
public sealed class GunReloadControl : Component
{
    const float LetterSize = 21;

    readonly FieldGauge bar = new("Magazine", Style.ProgressColor);
    readonly FieldText lblNumbBullet = new() { LetterStyle = LetterStyle.Outlined(LetterSize, Color.White) };
    double reloadStartTime;
    float reloadTime;

    protected override void OnCreate()
    {
        Node.Add(bar);
        Node.Add(lblNumbBullet);
    }

    /// <summary>Shows the number of remaining shots.</summary>
    public void UpdateBullet(int numbBullet, int capcity)
    {
        bar.FilledFraction = capcity > 0 ? numbBullet / (float)capcity : 0;
        reloadTime = 0;
        lblNumbBullet.Text = $"{Numbers.Format(numbBullet)}/{Numbers.Format(capcity)}";
    }

    /// <summary>Shows the progress of reloading for <paramref name="timeReload"/> seconds.</summary>
    public void ReloadGunBullet(float timeReload)
    {
        reloadStartTime = Time.GameSeconds;
        reloadTime = timeReload;
    }

    protected override void OnFrame()
    {
        if (reloadTime > 0)
            bar.FilledFraction = (float)Math.Min(1, (Time.GameSeconds - reloadStartTime) / reloadTime);
    }
}
