namespace Tolvane.QV.Battle;

/// <summary>The hint that the player can tap the field to attack.</summary>
public sealed class TutorialAutoTapper : FieldHint
{
    public static Widget Create() => CreatePanel(new TutorialAutoTapper());

    protected override void OnStart()
    {
        Hand.Anchor = new(0.5f, 0.45f);
        PauseAndShowText("Autotap_tutorial");
    }
}
