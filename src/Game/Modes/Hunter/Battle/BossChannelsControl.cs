namespace Tolvane.QV.Modes;

/// <summary>A skill that a boss prepares. The bar begins half full and fills by itself; hits drain it, and empty it fails.</summary>
public sealed class BossChannelsControl : Widget
{
    const double Step = 0.1;
    const double Longest = 20;
    const float Icon = 92;

    readonly ProgressBar sprProgress = new()
    {
        Glides = false,
        Color = Palette.Violet,
        Height = 54,
    };
    readonly Image icon = new(size: Icon) { Solid = false };
    readonly Clock clock = new();

    sealed class Clock : Component;

    double curDefence;
    double totalDefence;
    Action<bool>? ended;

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
                        Across = null,
                        Grow = 1,
                        Children = [sprProgress, new Label("boss_interrupt", Style.Tiny)],
                    },
                ],
            }
        );
    }

    /// <summary>Hits count.</summary>
    public bool isProgressing { get; private set; }

    /// <param name="defence">The whole bar, in damage.</param>
    /// <param name="over">Hears once whether the skill succeeds.</param>
    public void SetChannelsData(SkillModel skill, double defence, Action<bool> over)
    {
        clock.StopAll();
        totalDefence = defence;
        curDefence = defence / 2;
        ended = over;
        isProgressing = true;
        Active = true;
        icon.Sign = skill.BossSign;
        sprProgress.Text.Text = skill.BossName;
        Show();
        clock.Run(Fill(defence / (skill.timeProgress / Step)));
    }

    IEnumerator<Wait> Fill(double step)
    {
        for (var time = 0.0; isProgressing; time += Step)
        {
            curDefence = Math.Min(totalDefence, curDefence + step);
            Show();
            yield return Wait.Seconds(Step);
            if (curDefence >= totalDefence)
                End(succeeds: true);
            else if (time >= Longest)
                End(succeeds: false);
        }
    }

    public void OnHitDamage(double damage)
    {
        if (!isProgressing)
            return;
        curDefence -= damage;
        Show();
        if (curDefence <= 0)
            End(succeeds: false);
    }

    void Show() => sprProgress.Value = (float)Math.Max(0, curDefence / totalDefence);

    void End(bool succeeds)
    {
        if (!isProgressing)
            return;
        isProgressing = false;
        Active = false;
        ended?.Invoke(succeeds);
    }

    /// <summary>The battle is over; nobody hears of it.</summary>
    public void Drop()
    {
        ended = null;
        End(succeeds: false);
    }
}
