namespace Tolvane.QV.Battle;

/// <summary>Shows once that a tap on the field strikes there.</summary>
public sealed class TutorialAutoTapper : FieldHint
{
    public static Widget Create() => CreatePanel(new TutorialAutoTapper());

    protected override void OnStart()
    {
        Hand.Anchor = new(0.5f, 0.45f);
        ShowText("Autotap_tutorial");
    }
}
