namespace Tolvane.QV.Battle;

/// <summary>
/// The panel with the switches for automatic shooting, skill use and tapping. The settings are kept for later battles.
/// </summary>
public sealed class AutoPanel : Widget
{
    internal const float SwitchWidth = 104;
    const float PanelHeight = 112;
    const float BottomGap = 78;
    const float WidthWithTaps = 1044;
    const float WidthWithoutTaps = 680;

    readonly Toggle fireToggle = CreateToggle(MainHeroAuto.AutoFireSetting);
    readonly Toggle skillToggle = CreateToggle(BattleMode.Current.AutoSkillSetting);

    /// <param name="opener">
    /// The button that opens the panel. A touch outside the button and the panel closes it.
    /// </param>
    public AutoPanel(Widget opener)
    {
        var hasTaps = Features.IsUnlocked(Feature.AutoTap);
        // Leave the castle's health bar, the skills and the button below uncovered.
        Anchor = new(1, 0);
        Margin = new(0, -PanelHeight - BottomGap, 18, 0);
        Width = hasTaps ? WidthWithTaps : WidthWithoutTaps;
        Height = PanelHeight;
        Active = false;
        Add(
            new Panel
            {
                Padding = new(12, 10, 12, 18),
                Children =
                [
                    new Row
                    {
                        Gap = 10,
                        CrossAlign = null,
                        Children =
                        [
                            hasTaps ? CreateBox(new AutoTapRow(), 1.32f) : null,
                            CreateBox(CreateSetting("battle_auto_fire", fireToggle)),
                            CreateBox(CreateSetting("battle_auto_skills", skillToggle)),
                        ],
                    },
                ],
            }
        );
        Components = [new Closer(this, opener)];
    }

    /// <summary>
    /// Returns a frame around <paramref name="content"/>. <paramref name="relativeWidth"/> is the width of the frame in
    /// relation to the other frames in the panel.
    /// </summary>
    static GroupBox CreateBox(Widget content, float relativeWidth = 1) =>
        new()
        {
            Grow = relativeWidth,
            Padding = new(14, 0, 8, 0),
            Children = [content],
        };

    /// <summary>
    /// Returns a row with the translated name of a setting on the left and its <paramref name="toggle"/> on the right.
    /// </summary>
    static Row CreateSetting(string nameKey, Toggle toggle) =>
        new()
        {
            Gap = 8,
            Children =
            [
                new Label(nameKey, Style.Body with { Size = 29 })
                {
                    Grow = 1,
                    Align = 0,
                    ShrinksToFit = true,
                    PrefersTwoLines = true,
                },
                toggle,
            ],
        };

    static Toggle CreateToggle(Stored<bool> setting) =>
        new() { Width = SwitchWidth, Changed = isOn => setting.Value = isOn };

    /// <summary>Opens or closes the panel, and updates its switches to the saved settings.</summary>
    public void Toggle()
    {
        fireToggle.SetSilently(MainHeroAuto.AutoFireSetting.Value);
        skillToggle.SetSilently(BattleMode.Current.AutoSkillSetting.Value);
        Active = !Active;
    }

    sealed class Closer(AutoPanel panel, Widget opener) : Component
    {
        protected override void OnFrame()
        {
            foreach (var touch in Input.Touches)
                if (touch.Phase == TouchPhase.Began && !IsOn(touch, panel) && !IsOn(touch, opener))
                    panel.Active = false;
        }

        static bool IsOn(Touch touch, Widget widget)
        {
            var from = widget.PointToScreen(default);
            var to = widget.PointToScreen(widget.Size);
            return touch.Position.X >= from.X
                && touch.Position.X <= to.X
                && touch.Position.Y >= from.Y
                && touch.Position.Y <= to.Y;
        }
    }
}
