using Kind = Tolvane.QV.Rewards.BonusItems.BonusItemType;

namespace Tolvane.QV.Events;

/// <summary>
/// A festival creature that flies across the screen. The player can tap it to collect candy or reindeer, and sometimes
/// gems.
/// </summary>
public sealed class BirdSupplyUI : Widget
{
    const float SmallSize = 170;
    const float LargeSize = 250;
    const float FlySeconds = 10;
    const float SwingHeight = 46;
    const float MaxDistanceFraction = 0.26f;
    const float BattleScale = 0.7f;
    const float RiseHeight = 130;
    const float RiseSeconds = 1.6f;
    const float GemDelaySeconds = 0.4f;

    /// <summary>
    /// The number of creatures per day that carry gems. Without this limit, leaving the game open for an evening would
    /// pay more than a week of battles.
    /// </summary>
    const int MaxGemBirdsPerDay = 10;
    static readonly string[] limbs = ["R_Wing", "L_Leg_Back", "L_Leg_Front"];
    static readonly string[] oppositeLimbs = ["L_Wing", "R_Leg_Back", "R_Leg_Front"];

    static readonly Stored<int> caughtToday = Stored.ForDay("event.birds");

    readonly Festival festival;
    readonly bool isBigEvent;
    readonly FigureView birdObj;
    Tween? flight;

    public BirdSupplyUI(Festival festival, bool isBigEvent)
    {
        this.festival = festival;
        this.isBigEvent = isBigEvent;
        var size = isBigEvent ? LargeSize : SmallSize;
        Width = size;
        Height = size;
        Anchor = Vector2.Zero;
        Margin = new(-size / 2);
        birdObj = new(festival.Flyer)
        {
            FigureHeight = size * 0.8f,
            Anchor = new(0.5f, 0.5f),
            Components = [new Flap(this)],
        };
        Add(birdObj);
        Add(new Tap(CollectPrize) { ShowsHand = true });
        BlocksTouches = true;
    }

    /// <summary>Whether the flying creature has already been caught.</summary>
    public bool IsCaught { get; private set; }

    sealed class Flap(BirdSupplyUI bird) : Component
    {
        const float Pace = 9;
        const float Turn = 24;

        protected override void OnFrame()
        {
            var angle = MathF.Sin((float)(Time.GameSeconds * Pace % Math.Tau)) * Turn;
            foreach (var wing in limbs)
                bird.birdObj.Figure.SetSlotTransform(wing, angle);
            foreach (var wing in oppositeLimbs)
                bird.birdObj.Figure.SetSlotTransform(wing, -angle);
        }
    }

    /// <summary>
    /// Makes the creature fly across the screen and then disappear. It flies up and down around
    /// <paramref name="averageY"/>, which is measured in canvas units from the top of the screen. If
    /// <paramref name="staysAtSide"/> is true, it turns round near the edge and flies back.
    /// </summary>
    public void Fly(float averageY, bool staysAtSide)
    {
        var margin = (Screen.SizeInUnits.X - Screen.DesignWidth) / 2 + LargeSize;
        var mirrored = GameRandom.Cosmetic.Range(0, 2) == 0;
        var previous = 0f;
        if (staysAtSide)
            birdObj.Magnification *= BattleScale;
        if (festival.FlyerSound is { } sound)
            SoundManager.PlaySound(sound);
        flight = Tween
            .Custom(
                this,
                FlySeconds,
                u =>
                {
                    var progress = staysAtSide ? MathF.Sin(u * MathF.PI) * MaxDistanceFraction : u;
                    var x = float.Lerp(-margin, Screen.DesignWidth + margin, mirrored ? 1 - progress : progress);
                    // The pictures face right, so mirror them for the other direction.
                    birdObj.Scale = new(progress >= previous != mirrored ? 1 : -1, 1);
                    Position = new(x, averageY + MathF.Sin(u * MathF.Tau * 2) * SwingHeight);
                    previous = progress;
                }
            )
            .Eased(Ease.Linear)
            .Then(() => Destroy());
    }

    /// <summary>Stops the flight, so that the creature stays at its current position.</summary>
    public void StopMove() => flight?.Stop();

    /// <summary>Catches the creature, gives its prize to the player and shows it.</summary>
    public void CollectPrize()
    {
        if (IsCaught)
            return;
        IsCaught = true;
        StopMove();
        var count = isBigEvent ? GameRandom.Range(2, 5) : 1;
        HalloweenDBDataAsset.SetHalloweenCandy(HalloweenDBDataAsset.GetHalloweenCandy() + count);
        XmasEventDBAssetData.SetXMasDeer(XmasEventDBAssetData.GetXMasDeer() + count);
        var gems = caughtToday.Value++ < MaxGemBirdsPerDay ? GameRandom.Range(3, 6) * (isBigEvent ? 2 : 1) : 0;
        Reward.Give([new(Kind.Gem, gems)], CurrencySource.BirdSupply);
        SoundManager.PlaySound(SoundManager.CollectReward);
        birdObj.Active = false;
        IsTouchable = false;
        Show(festival.CaughtIcon, count, 0);
        if (gems > 0)
            Show(Icons.Gems, gems, GemDelaySeconds);
        Tween.Custom(this, RiseSeconds + GemDelaySeconds, static _ => { }).Then(() => Destroy());
    }

    void Show(Icon icon, int count, float delay)
    {
        var line = Add(
            new Row
            {
                Gap = 8,
                Anchor = new(0.5f, 0.5f),
                Alpha = 0,
                Children = [new Image(icon, 64), new Label($"+{count}", Style.Title) { IsLiteral = true }],
            }
        );
        var inwards = Math.Clamp(Position.X, SmallSize, Screen.DesignWidth - SmallSize) - Position.X;
        Tween
            .Custom(
                line,
                RiseSeconds,
                u =>
                {
                    line.Position = new(inwards, -RiseHeight * u);
                    line.Alpha = Math.Min(1, 3 * (1 - u));
                }
            )
            .Delayed(delay);
    }
}
