namespace Tolvane.QV.Rewards;

/// <summary>The animation that shows rewards one after another in a spotlight, then smaller in a grid below.</summary>
public sealed class RewardReveal : Widget
{
    const float LargeCellSize = 440;
    const float SmallCellSize = 156;
    const float Gap = 20;
    const float PopSeconds = 0.25f;
    const float ShakeSeconds = 0.8f;
    const float CalmSeconds = 0.6f;
    const int Columns = 5;

    /// <summary>The colour of the background. It is dark enough to hide the text on the screen behind.</summary>
    public static readonly Color BackdropColor = Palette.Ink.MultiplyAlpha(0.85f);

    /// <summary>The position of the spotlight, relative to the centre.</summary>
    public static readonly Vector2 SpotlightPosition = new(0, -180);

    readonly Ribbon title = new("reward_got")
    {
        Anchor = new(0.5f, 0.5f),
        Position = new(0, -630),
        Active = false,
    };
    readonly Rays rays = CreateRays();

    /// <summary>The light behind the reward, in the colour of its rarity.</summary>
    readonly Glow glow = new()
    {
        Width = 960,
        Height = 960,
        Anchor = new(0.5f, 0.5f),
        Position = SpotlightPosition,
        IsTouchable = false,
        Alpha = 0,
    };
    readonly Burst sparks = new()
    {
        Width = 640,
        Height = 640,
        Anchor = new(0.5f, 0.5f),
        Position = SpotlightPosition,
        IsTouchable = false,
    };
    readonly BonusItemUI shown = new(side: LargeCellSize)
    {
        Anchor = new(0.5f, 0.5f),
        Position = SpotlightPosition,
        Active = false,
    };
    readonly Image box = new(null, 460)
    {
        Anchor = new(0.5f, 0.5f),
        Position = SpotlightPosition,
        BlocksTouches = false,
        Active = false,
    };
    readonly Label name = new("", Style.Title with { Size = 72 })
    {
        Anchor = new(0.5f, 0.5f),
        Position = new(0, 100),
        Width = 960,
        ShrinksToFit = true,
    };
    readonly Label rarity = new("", Style.OnPicture with { Size = 44 })
    {
        Anchor = new(0.5f, 0.5f),
        Position = new(0, 176),
    };
    readonly Grid cells = new() { Gap = Gap };
    readonly ScrollView list;

    /// <summary>Whether the player has tapped to skip the animation.</summary>
    bool isSkipped;
    readonly Tap skipTap;

    /// <summary>
    /// The button that closes the popup. It is above the tabs of the home screen, so that one tap too many doesn't open
    /// another tab.
    /// </summary>
    readonly PrimaryButton btnBack = new("reward_take")
    {
        Width = 440,
        Anchor = new(0.5f, 0.5f),
        Position = new(0, 706),
        Active = false,
    };

    public RewardReveal(Action close)
    {
        btnBack.Clicked = close;
        list = new()
        {
            Content = cells,
            Width = Columns * (SmallCellSize + Gap),
            Anchor = new(0.5f, 0.5f),
        };
        Add(skipTap = new Tap(() => isSkipped = true));
        foreach (var widget in (Widget[])[rays, glow, title, list, name, rarity, sparks, box, shown, btnBack])
            Add(widget);
    }

    /// <summary>Whether the animation shows more than one reward.</summary>
    bool HasSeveralRewards => cells.ChildNodes.Count > 1;

    /// <summary>
    /// The title above the rewards, as text or as a localisation key. If it is empty, the default title is shown.
    /// </summary>
    public string Title
    {
        set
        {
            if (value.Length > 0)
                title.TitleLabel.Text = value;
        }
    }

    /// <summary>Creates the rays of light that are shown behind a large reward in the middle of the screen.</summary>
    public static Rays CreateRays() =>
        new()
        {
            Width = 1900,
            Height = 1900,
            Anchor = new(0.5f, 0.5f),
            Position = SpotlightPosition,
            IsTouchable = false,
        };

    /// <summary>Skips the rest of the reward animation. Returns false if the animation has already ended.</summary>
    public bool SkipAnimation() => !btnBack.Active && (isSkipped = true);

    /// <summary>
    /// Plays the animation that shows the rewards one after another, each for <paramref name="secondsPerReward"/>. If
    /// <paramref name="boxPicture"/> isn't null, a box with this picture is opened first.
    /// </summary>
    /// <param name="cue">
    /// The sound that is played for each reward, or null for silence. Ignored if a box is opened, because boxes have
    /// their own sound.
    /// </param>
    public IEnumerator<Wait> Play(
        IReadOnlyList<RewardView> rewards,
        double secondsPerReward,
        string? boxPicture = null,
        string? cue = SoundManager.CollectReward
    )
    {
        if (boxPicture is not null)
            cue = SoundManager.OpenBox;
        shown.Active = false;
        btnBack.Active = false;
        isSkipped = false;
        skipTap.Enabled = true;
        cells.DestroyChildrenNow();
        foreach (var _ in rewards)
            cells.Add(new BonusItemUI(side: SmallCellSize));
        cells.Columns = Math.Min(Columns, rewards.Count);
        var rowCount = Math.Clamp((rewards.Count + Columns - 1) / Columns, 1, 2);
        list.Height = rowCount * (SmallCellSize + Gap);
        list.Position = new(0, 370 - SmallCellSize / 2 + list.Height.Value / 2);
        title.Active = boxPicture is null;
        list.Active = boxPicture is null && HasSeveralRewards;
        yield return WaitOrSkip(PopSeconds);
        if (boxPicture is not null)
            foreach (var wait in OpenChest(boxPicture))
                yield return wait;
        for (var i = 0; i < rewards.Count; i++)
        {
            // Each wait takes at least a frame. A letter can contain hundreds of rewards, so don't wait if the player
            // has skipped the animation.
            if (!isSkipped || i == rewards.Count - 1)
            {
                ShowInSpotlight(rewards[i]);
                // The sound of the opening box also announces the first reward.
                if (!isSkipped && (i > 0 || boxPicture is null) && cue is not null)
                    SoundManager.PlaySound(cue);
                yield return WaitOrSkip(secondsPerReward);
            }
            var cell = (BonusItemUI)cells.ChildNodes[i];
            // The last reward stays in the spotlight.
            if (i < rewards.Count - 1 && !isSkipped)
            {
                shown.ScaleTo(0.4f, PopSeconds).Eased(Ease.InQuad).InRealTime();
                shown.MoveTo(new Vector2(0, 370), PopSeconds).Eased(Ease.InQuad).InRealTime();
                yield return WaitOrSkip(PopSeconds);
            }
            cell.Show(rewards[i]);
            cell.Punch(0.2f, PopSeconds).InRealTime();
            if (i % Columns == 0)
                list.ScrollIntoView(cell, isAnimated: true);
        }
        btnBack.Active = true;
        btnBack.UniformScale = 0.6f;
        btnBack.ScaleTo(1, PopSeconds).Eased(Ease.OutBack).InRealTime();
        // The player may still be tapping to skip the animation. Only later taps should show details of a reward.
        yield return Wait.RealSeconds(CalmSeconds);
        skipTap.Enabled = false;
    }

    Wait WaitOrSkip(double seconds) => Wait.Until(() => isSkipped, seconds);

    IEnumerable<Wait> OpenChest(string boxPicture)
    {
        box.Icon = boxPicture;
        box.Active = true;
        Tween
            .Custom(box, ShakeSeconds, u => box.Rotation = MathF.Sin(u * MathF.PI * 10) * 7 * u)
            .Eased(Ease.Linear)
            .InRealTime();
        yield return WaitOrSkip(ShakeSeconds);
        SoundManager.PlaySound(SoundManager.OpenBox);
        box.Icon = $"{boxPicture}-open";
        box.Punch(0.25f, PopSeconds).InRealTime();
        yield return WaitOrSkip(PopSeconds * 2);
        title.Active = true;
        list.Active = HasSeveralRewards;
        box.FadeTo(0, PopSeconds).InRealTime();
    }

    void ShowInSpotlight(RewardView reward)
    {
        Tween.Stop(shown);
        shown.Show(reward with { Amount = "" });
        shown.Active = true;
        shown.UniformScale = 0.3f;
        shown.Position = SpotlightPosition;
        shown.ScaleTo(1, PopSeconds).Eased(Ease.OutBack).InRealTime();
        sparks.Start();
        if (reward.Rarity >= Rarity.Epic && !isSkipped)
            SoundManager.PlaySound("star_explore");
        Tween.Stop(glow);
        glow.Color = Style.RarityColors[(int)reward.Rarity];
        glow.Alpha = 1;
        glow.FadeTo(0.6f, PopSeconds * 3).InRealTime();
        name.Text = reward.NameWithAmount;
        rarity.Text = reward.Rarity.ToString();
        rarity.Color = Style.RarityColors[(int)reward.Rarity];
    }
}
