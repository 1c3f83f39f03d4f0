namespace Tolvane.QV.Battle;

/// <summary>The castle is in need: the player mends it with a repair kit and calls for supplies.</summary>
public sealed class TutorialUsedItemInGame : Lesson
{
    const int Radio = 1;
    const int Medkit = 2;
    protected override int Counter => 3;

    int lastUsed;

    public static Widget Template() => Panel(new TutorialUsedItemInGame());

    static bool Over => GamePlayController.instance is null or { gameStatus: GameStatus.Win or GameStatus.GameOver };

    protected override IEnumerator<Wait> Teach()
    {
        yield return Say("tutorial_item_ingame1");
        yield return Use(Medkit);
        if (Over)
            yield break;
        Learned();
        var seen = Time.Now + 0.5;
        yield return Watch(() => Time.Now >= seen);
        yield return Say("tutorial_item_ingame2");
        yield return Use(Radio);
    }

    /// <summary>A lesson costs nothing.</summary>
    Wait Use(int item)
    {
        if (GamePlayController.instance is not { listItemObj: var bar })
            return Wait.Frame;
        bar.Active = true;
        var button = bar.Button(item);
        var control = (SkillControl)bar.Item(item);
        if (control._skillItemDBModel.numb == 0)
            control.InCreaseSkillNumb(1);
        control.OnUsedSkillInGame += used => lastUsed = used;
        return LeadTo(() => button, () => lastUsed == item || Over);
    }
}
