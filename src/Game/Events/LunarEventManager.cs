namespace Tolvane.QV.Events;

/// <summary>Keeps the event of the lunar new year through all scenes, once one of them places it. The last one placed counts.</summary>
public sealed class LunarEventManager : Component
{
    static LunarEventManager? instance;

    public static LunarEventManager? GetInstance() => instance.Alive();

    protected override void OnStart()
    {
        instance.Alive()?.Node.Destroy();
        instance = this;
        Scenes.Kept.Add(Node);
    }
}
