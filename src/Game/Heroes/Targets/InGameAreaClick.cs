namespace Tolvane.QV.Heroes;

/// <summary>The part of the field that the player touches: heroes shoot where a finger is held, a tap fires the touch skill.</summary>
public sealed class InGameAreaClick : Component, IPress
{
    public static InGameAreaClick? instance { get => field.Alive(); private set; }

    public bool isHoldDown { get; private set; }

    public static Node Field() => new("TouchArea") { Tag = "TouchArea", Position = new(0, 2.5f), Components = [new BoxCollider(40, 14), new InGameAreaClick(), new TouchSkillUIControl()] };

    protected override void OnCreate() => instance = this;
    protected override void OnDisable() => isHoldDown = false;

    public void OnHoldDownTouch() => isHoldDown = true;
    public void OnReleaseTouch() => isHoldDown = false;

    void IPress.OnDown(Touch touch) => OnHoldDownTouch();
    void IPress.OnUp(Touch touch) => OnReleaseTouch();
    void IPress.OnClick(Touch touch)
    {
        if (TouchSkillUIControl.instance is { isUnlock: true } skill && Camera.Main is { } camera) skill.OnClickScene(camera.FromScreen(touch.At));
    }
}
