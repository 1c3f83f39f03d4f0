namespace Tolvane.QV.Battle;

/// <summary>A number that pops up where a hit lands.</summary>
public sealed class TextDamage : Component
{
    public void Show(double damage, bool isCrit) { }
    public void Show(string content, bool isCrit) { }
    public void ShowText2(string content) { }
}
