namespace Tolvane.QV.Progression;

/// <summary>Makes the masked hero switch between gun and blade every few seconds, on screens outside battles.</summary>
sealed class HeroMaskPreview(HeroOutGameUI heroView) : Component
{
    const float ChangeInterval = 5;
    int numbAction;

    protected override void OnEnable() => Run(SwitchWeapons());

    IEnumerator<Wait> SwitchWeapons()
    {
        while (true)
        {
            yield return Wait.Seconds(ChangeInterval);
            SwitchWeapon();
        }
    }

    void SwitchWeapon()
    {
        if (heroView is not { curHero: { charID: MaskBlade.HeroId, isSupport: false }, Figure: { } figure })
            return;
        var isDrawn = ++numbAction % 2 == 1;
        MaskBlade.Show(figure, isDrawn);
        // The default animation with the blade is a leap, which would cover the text next to the hero.
        if (isDrawn)
            figure.Play("victory", loop: true);
        else
            heroView.ShowWeapon();
    }
}

/// <summary>Shows the blade of the masked hero, on the back or in the hand instead of the gun.</summary>
public static class MaskBlade
{
    public const int HeroId = 7;
    public const string LeapAnimation = "jump-slash";
    const string SheathedPicture = "heroes/07-j-blade";
    const string DrawnPicture = "heroes/07-j-blade-variants";

    public static void Show(Figure body, bool isDrawn)
    {
        body.ReplaceSlot("Sword", isDrawn ? DrawnPicture : SheathedPicture, isDrawn ? "Sword_Empty" : "Sword");
        if (isDrawn)
            body.ReplaceSlot("Gun", DrawnPicture, "Gun_Sword");
    }
}
