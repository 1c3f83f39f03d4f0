namespace Tolvane.QV.Progression;

/// <summary>Makes the masked hero switch between gun and blade every few seconds, on screens outside battles.</summary>
sealed class HeroMaskPreview(HeroOutGameUI shown) : Component
{
    const float Every = 5;
    int numbAction;

    protected override void OnEnable() => Repeat(Every, Every, Change);

    void Change()
    {
        if (shown is not { curHero: { charID: MaskBlade.Hero, isSupport: false }, Figure: { } figure })
            return;
        var drawn = ++numbAction % 2 == 1;
        MaskBlade.Show(figure, drawn);
        // The default animation with the blade is a leap, which would cover the text next to the hero.
        if (drawn)
            figure.Play("victory", loop: true);
        else
            shown.ShowWeapon();
    }
}

/// <summary>Shows the blade of the masked hero, on the back or in the hand instead of the gun.</summary>
public static class MaskBlade
{
    public const int Hero = 7;
    public const string LeapAnimation = "jump-slash";
    const string Look = "heroes/07-j-blade";
    const string Drawn = "heroes/07-j-blade-variants";

    public static void Show(Figure body, bool drawn)
    {
        body.ReplaceSlot("Sword", drawn ? Drawn : Look, drawn ? "Sword_Empty" : "Sword");
        if (drawn)
            body.ReplaceSlot("Gun", Drawn, "Gun_Sword");
    }
}
