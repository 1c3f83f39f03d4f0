namespace Tolvane.QV.Battle;

/// <summary>
/// The greeting before the first battle. It shows the path of the enemies and ends when the player touches the field.
/// </summary>
public sealed class TutorialInGameStep1 : Widget
{
    static readonly string[] listChattext = ["tutorial_1", "tutorial_2", "tutorial_3"];

    readonly TutorialController tutorial;
    readonly ChatBox chatBox = new();
    readonly Button btnNext = new("battle_continue")
    {
        Kind = ButtonKind.Primary,
        Width = 320,
        Anchor = new(1, 1),
        Margin = new(0, 0, 30, -64),
    };
    readonly PointingHand hand = new() { Anchor = new(0.5f, 0.5f), Active = false };
    readonly Widget enemyLine = new()
    {
        Anchor = new(0.5f, 0),
        Margin = new(0, 560, 0, 0),
        Width = 200,
        Height = 640,
        Active = false,
        IsTouchable = false,
    };
    int step;

    public TutorialInGameStep1(TutorialController tutorial)
    {
        this.tutorial = tutorial;
        Components = [new Beginning(this)];
        for (var i = 0; i < 4; i++)
            enemyLine.Add(
                new Image("effects/aim-arrow", 150)
                {
                    Anchor = new(0.5f, 0),
                    Margin = new(0, i * 150, 0, 0),
                    Rotation = 180,
                    BlocksTouches = false,
                }
            );
        Add(new DimOverlay { Color = Palette.Ink.MultiplyAlpha(0.35f), Components = [new Tap(FinishAction)] });
        Add(enemyLine);
        Add(chatBox);
        chatBox.Add(btnNext);
        Add(hand);
        btnNext.Clicked = NextAction;
    }

    sealed class Beginning(TutorialInGameStep1 panel) : Component
    {
        protected override void OnStart() => panel.chatBox.ShowText(listChattext[0], delay: 0.6f);
    }

    /// <summary>Shows the next text of the greeting.</summary>
    public void NextAction()
    {
        step = Math.Min(step + 1, listChattext.Length - 1);
        chatBox.ShowText(listChattext[step]);
        if (step == 1)
            ShowEnemyPath();
        if (step != 2)
            return;
        btnNext.Active = false;
        hand.Active = true;
    }

    void ShowEnemyPath()
    {
        enemyLine.Active = true;
        Tween
            .Custom(
                enemyLine,
                0.8f,
                u =>
                {
                    enemyLine.Position = new Vector2(0, 60 * u);
                    enemyLine.Alpha = 1 - 0.5f * u;
                }
            )
            .Looped();
    }

    /// <summary>Closes the greeting and starts the battle, if the last text is shown.</summary>
    public void FinishAction()
    {
        if (step != 2 || !Active)
            return;
        Active = false;
        tutorial.BeginBattle();
    }
}
