using System.Globalization;

namespace Tolvane.QV.Modes;

/// <summary>
/// The speech bubbles of the boss and the player's hero on the selection page. Their lines depend on which of them is
/// stronger.
/// </summary>
sealed class BossChatControl : Widget
{
    const double SecondsBetweenChats = 5;
    const double SecondsBeforeAnswer = 3;
    const double SecondsAfterAnswer = 10;
    const int DefeatsForWeakAnswer = 2;

    const string OwnLinePrefix = "boss_{0}_taunt_";
    const string ThinkingText = "<sprite=13> <sprite=13> <sprite=13> <sprite=13> <sprite=13>";

    /// <summary>
    /// The localisation keys of the lines, by speaker and strength. Some lines exist separately for each boss.
    /// </summary>
    static readonly string[] bossChatStrong =
        [OwnLinePrefix + 1, "boss_taunt_1", "boss_taunt_2", "boss_taunt_3", "boss_taunt_4"],
        bossChatNormal =
        [OwnLinePrefix + 2, OwnLinePrefix + 3, "boss_taunt_5", "boss_taunt_6", "boss_taunt_7", "boss_taunt_8"],
        bossChatWeak = [OwnLinePrefix + 4, "boss_taunt_9", "boss_taunt_10"],
        heroChatWeak = ["boss_answer_1", "boss_answer_2", "boss_answer_6", ThinkingText],
        heroChatNormal = ["boss_answer_3", "boss_answer_4", "boss_answer_7", "boss_taunt_7"],
        heroChatStrong = ["boss_answer_5", "boss_answer_7"];

    readonly SpeechBubble bossChatObj = new() { Margin = new(600, 330, 0, 0) };
    readonly SpeechBubble heroChatObj = new() { Margin = new(470, 1056, 0, 0) };
    readonly ChatRunner chatRunner = new();

    /// <summary>The component on which the conversation runs.</summary>
    sealed class ChatRunner : Component;

    public BossChatControl()
    {
        IsTouchable = false;
        Components = [chatRunner];
        Add(bossChatObj);
        Add(heroChatObj);
    }

    /// <summary>Starts a conversation with a boss. It continues until <see cref="Hide"/> is called.</summary>
    public void ShowChatWithBoss(BossHunterModel bossHunter)
    {
        Hide();
        var level = bossHunter.curLevel;
        var topLevel = BossHunterManager.GetInstance().GetHighestUnlockedLevel(bossHunter);
        var isTooStrong = !BossHunterManager.IsUnlocked(bossHunter) || level > topLevel;
        var bossLines =
            isTooStrong ? bossChatStrong
            : level == topLevel ? bossChatNormal
            : bossChatWeak;
        var heroLines =
            isTooStrong || BossHunterManager.GetInstance().GetRecord(bossHunter).lose >= DefeatsForWeakAnswer
                ? heroChatWeak
            : level == topLevel ? heroChatNormal
            : heroChatStrong;
        chatRunner.Run(Chat(bossHunter.bossID, bossLines, heroLines));
    }

    /// <summary>Ends the conversation.</summary>
    public void Hide()
    {
        chatRunner.StopAllRoutines();
        bossChatObj.Close();
        heroChatObj.Close();
    }

    IEnumerator<Wait> Chat(int bossID, string[] bossLines, string[] heroLines)
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenChats);
            bossChatObj.ShowText(
                string.Format(CultureInfo.InvariantCulture, GameRandom.Cosmetic.Pick(bossLines), bossID)
            );
            SoundManager.PlaySound("taunt");
            yield return Wait.Seconds(SecondsBeforeAnswer);
            heroChatObj.ShowText(GameRandom.Cosmetic.Pick(heroLines));
            yield return Wait.Seconds(SecondsAfterAnswer);
            bossChatObj.Close();
            yield return Wait.Seconds(1);
            heroChatObj.Close();
            yield return Wait.Seconds(SecondsBetweenChats);
        }
    }
}

/// <summary>A speech bubble with a tip that points to the speaker.</summary>
sealed class SpeechBubble : Widget
{
    const float OpenSeconds = 0.2f;
    const float CloseSeconds = 0.1f;
    const float Radius = 30;
    const float BorderThickness = 6;
    const float TipSize = 34;
    const float TipPosition = 0.12f;

    readonly Label textLabel = new("", Style.Soft with { Color = Palette.Brown });

    public SpeechBubble()
    {
        Anchor = Vector2.Zero;
        Width = 440;
        Padding = new(28, 20);
        Pivot = new(TipPosition, 1);
        Active = false;
        Add(textLabel);
    }

    /// <summary>
    /// Opens the speech bubble and shows a text in it. <paramref name="textKey"/> is the localisation key of the text.
    /// Replaces the previous text.
    /// </summary>
    public void ShowText(string textKey)
    {
        Tween.Stop(this);
        textLabel.Text = textKey;
        Active = true;
        UniformScale = 0.01f;
        this.ScaleTo(1, OpenSeconds).Eased(Ease.OutBack);
    }

    public void Close()
    {
        if (!Active)
            return;
        Tween.Stop(this);
        this.ScaleTo(0.01f, CloseSeconds).Then(() => Active = false);
    }

    protected override void Paint(Painter painter)
    {
        painter.Fill(Area.Expanded(BorderThickness), Palette.Ink, Radius + BorderThickness);
        PaintTip(painter, TipSize + BorderThickness * 2, Palette.Ink);
        painter.Fill(Area, Color.White, Radius);
        PaintTip(painter, TipSize, Color.White);
    }

    void PaintTip(Painter painter, float size, Color color)
    {
        var at = new Vector2(Size.X * TipPosition, Size.Y - 2);
        painter.DrawMesh(
            null,
            [
                new(at - new Vector2(size / 2, 0), 0, 0, color),
                new(at + new Vector2(size / 2, 0), 0, 0, color),
                new(at + new Vector2(-size / 4, size * 0.8f), 0, 0, color),
            ]
        );
    }
}
