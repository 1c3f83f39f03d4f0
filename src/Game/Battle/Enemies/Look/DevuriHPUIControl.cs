namespace Tolvane.QV.Battle;

/// <summary>The large bar of a boss.</summary>
public sealed class DevuriHPUIControl : Widget
{
    readonly ProgressBar imageProgress = new(1) { Color = Palette.Red };
    double startHP, curHP;

    public DevuriHPUIControl() => Add(imageProgress);

    public void SetDevuriHP(double hp) => Show(startHP = hp);
    public void OnAttack(double damage) => Show(Math.Max(0, curHP - damage));

    void Show(double hp)
    {
        curHP = hp;
        imageProgress.Value = startHP > 0 ? (float)(hp / startHP) : 0;
        imageProgress.Text.Text = MPHelper.FormatGameMoney(hp);
    }
}
