namespace Tolvane.QV.Home;

/// <summary>The title screen, with a loading bar that is replaced by the start button.</summary>
sealed class SplashView : Widget
{
    sealed class GameName : Widget
    {
        protected override void Paint(Painter painter) =>
            painter.Draw(Art.GetTitlePicture(Texts.Localize("game_name")), Area, Color.White);
    }

    const float PulseSeconds = 0.6f;
    const float PulseScale = 1.1f;

    readonly ProgressBar bar = new() { Width = 560, Label = { Values = [0], Text = "loading_percent" } };
    readonly Label hint = new("loading_plans", Style.Value with { Size = 36 });
    readonly Widget loading;
    readonly Widget gameMainPopup;

    public SplashView(Action onStart, Action onOpenSettings)
    {
        Alpha = 0;
        _btnStart = new PrimaryButton
        {
            Width = 540,
            Height = 170,
            TextSize = 72,
            IsInteractable = false,
            ClickCue = SoundManager.EnterGame,
            Clicked = onStart,
        };
        loading = new Column
        {
            Gap = 22,
            Anchor = new(0.5f, 1),
            Margin = new(0, 0, 0, 106),
            Children = [bar, hint],
        };
        gameMainPopup = new()
        {
            Active = false,
            Children =
            [
                new IconButton("noto:gear")
                {
                    Anchor = new(1, 0),
                    Margin = new(0, 40, 40, 0),
                    Clicked = onOpenSettings,
                },
                new Column
                {
                    Gap = 34,
                    Anchor = new(0.5f, 1),
                    Margin = new(0, 0, 0, 50),
                    Children = [_btnStart, new Label($"V {Device.Version}", Style.Tiny)],
                },
            ],
        };
        Add(new Scenery("scene/title"));
        // In a wide window, the gate is open and frames the picture.
        Add(new Gate { Gap = Screen.DesignWidth / 2 });
        Add(
            new GameName
            {
                Width = 960,
                Height = 330,
                Anchor = new(0.5f, 0),
                Margin = new(0, 150, 0, 0),
            }
        );
        Add(new Ribbon("game_subtitle") { Anchor = new(0.5f, 0), Margin = new(0, 420, 0, 0) });
        Add(loading);
        Add(gameMainPopup);
    }

    public Button _btnStart { get; }
    Label _txtLoading => _btnStart.Label;

    /// <summary>
    /// Sets the loading bar to <paramref name="progress"/>, from 0 to 1, and shows a text below it.
    /// <paramref name="textKey"/> is the localisation key of the text.
    /// </summary>
    public void ShowProgress(float progress, string textKey)
    {
        bar.Value = progress;
        bar.Label.Values = [(int)(progress * 100)];
        hint.Text = textKey;
    }

    /// <summary>Replaces the loading bar with the button that starts the game.</summary>
    public void ShowStartButton()
    {
        loading.Active = false;
        gameMainPopup.Active = true;
        _btnStart.IsInteractable = true;
        _btnStart.Text = "tap_play";
        _txtLoading.ScaleTo(PulseScale, PulseSeconds).Eased(Ease.InOutSine).BackAndForth().InRealTime();
    }
}
