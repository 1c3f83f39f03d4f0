namespace Tolvane.QV.Progression;

/// <summary>The hero with the mask carries two weapons. Outside of battle he shows his blade now and then.</summary>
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
        // His leap would cross the words beside him.
        if (drawn)
            figure.Play("victory", loop: true);
        else
            shown.ShowWeapon();
    }
}

/// <summary>The blade on his back, or in his hand in place of the gun.</summary>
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
