namespace Tolvane.QV.Modes;

/// <summary>
/// The progress bar of a boss's skill. The bar starts half full and fills up automatically, while damage to the boss
/// reduces it. The boss uses the skill when the bar is full. If the bar is empty, the skill fails.
/// </summary>
public sealed class BossChannelsControl : Widget
{
    const double UpdateInterval = 0.1;
    const double MaxSeconds = 20;
    const float IconSize = 92;

    readonly ProgressBar sprProgress = new()
    {
        IsAnimated = false,
        Color = Palette.Violet,
        Height = 54,
    };
    readonly Image icon = new(size: IconSize) { BlocksTouches = false };
    readonly Clock clock = new();

    /// <summary>The component on which the progress runs.</summary>
    sealed class Clock : Component;

    double curDefence;
    double totalDefence;
    Action<bool>? onEnded;

    public BossChannelsControl()
    {
        Width = 620;
        Active = false;
        Components = [clock];
        Add(
            new Row
            {
                Gap = 12,
                Children =
                [
                    icon,
                    new Column
                    {
                        Gap = 4,
                        CrossAlign = null,
                        Grow = 1,
                        Children = [sprProgress, new Label("boss_interrupt", Style.Tiny)],
                    },
                ],
            }
        );
    }

    /// <summary>Whether the boss is preparing a skill.</summary>
    public bool isProgressing { get; private set; }

    /// <summary>Whether the bar stops filling for now, because the player can't hit the boss.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Starts the preparation of a skill.</summary>
    /// <param name="defence">The damage that would empty a full bar.</param>
    /// <param name="onEnded">Called once at the end. Receives whether the skill succeeds.</param>
    public void SetChannelsData(SkillModel skill, double defence, Action<bool> onEnded)
    {
        clock.StopAllRoutines();
        totalDefence = defence;
        curDefence = defence / 2;
        this.onEnded = onEnded;
        isProgressing = true;
        Active = true;
        icon.Icon = skill.BossIcon;
        sprProgress.Label.Text = skill.BossNameKey;
        Show();
        clock.Run(FillBar(defence / (skill.timeProgress / UpdateInterval)));
    }

    IEnumerator<Wait> FillBar(double step)
    {
        for (var time = 0.0; isProgressing; time += UpdateInterval)
        {
            while (IsPaused)
                yield return Wait.Interval(UpdateInterval);
            curDefence = Math.Min(totalDefence, curDefence + step);
            Show();
            yield return Wait.Interval(UpdateInterval);
            if (curDefence >= totalDefence)
                Finish(succeeds: true);
            else if (time >= MaxSeconds)
                Finish(succeeds: false);
        }
    }

    /// <summary>
    /// Reduces the bar if a skill is being prepared. Called when the boss takes damage. Has no effect when the bar is
    /// full, so that continuous fire can't delay the skill at the last moment.
    /// </summary>
    public void OnHitDamage(double damage)
    {
        if (!isProgressing || curDefence >= totalDefence)
            return;
        curDefence -= damage;
        Show();
        if (curDefence <= 0)
            Finish(succeeds: false);
    }

    void Show() => sprProgress.Value = (float)Math.Max(0, curDefence / totalDefence);

    void Finish(bool succeeds)
    {
        if (!isProgressing)
            return;
        isProgressing = false;
        Active = false;
        onEnded?.Invoke(succeeds);
    }

    /// <summary>
    /// Hides the progress bar of the boss's skill. The skill neither takes effect nor counts as interrupted. Call it at
    /// the end of the battle.
    /// </summary>
    public void Cancel()
    {
        onEnded = null;
        Finish(succeeds: false);
    }
}
