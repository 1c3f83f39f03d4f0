namespace Tolvane.QV.Progression;

/// <summary>
/// The row on a hero's page that shows how many cards the player has for the next star, with the button to evolve.
/// </summary>
sealed class HeroCardsRow : Widget
{
    readonly Label lblRank = new("", Style.Body with { Size = 32 }) { Align = 0 };
    readonly ProgressBar progress = new();
    readonly Button btnEvolution = new("evolution") { Width = 256, Height = 112 };
    readonly PointingHand handEvolution = new(110)
    {
        Anchor = new(0.9f, 1),
        Position = new(70, 76),
        Active = false,
    };

    CharacterModel? hero;

    public HeroCardsRow(Action onEvolve)
    {
        var cards = new CardPicture
        {
            Width = 110,
            Height = 110,
            Clicked = () => MainController.ShowPopupExchangeHeroCard?.Invoke(hero!),
            HasPlus = true,
        };
        btnEvolution.Clicked = onEvolve;
        btnEvolution.Add(handEvolution);
        Add(
            new GroupBox
            {
                Padding = new(24, 18),
                Children =
                [
                    new Row
                    {
                        Gap = 32,
                        Children =
                        [
                            cards,
                            new Column
                            {
                                Grow = 1,
                                Gap = 6,
                                CrossAlign = null,
                                Children = [lblRank, progress],
                            },
                            btnEvolution,
                        ],
                    },
                ],
            }
        );
    }

    public void Show(CharacterModel hero)
    {
        this.hero = hero;
        var next = HeroUpgrade.FindNextEvolution(hero);
        var ready = HeroUpgrade.CanEvolve(hero);
        lblRank.Text = next == null ? "hero_last_rank" : "hero_evolve_to";
        lblRank.Values = next == null ? [] : [next.itemRank];
        ShowCards(progress, hero);
        var withReset = HeroUpgrade.CanEvolveWithReset(hero);
        btnEvolution.Active = next != null;
        // While cards are missing, a click shows how many.
        btnEvolution.IsUnavailable = !ready && !withReset;
        btnEvolution.BadgeText = ready ? "!" : "";
        btnEvolution.Text = withReset ? "hero_anew" : "evolution";
        // Point to the button until the player has used it once.
        handEvolution.Active = ready && !HeroDetailUI.HasEvolved.Value;
    }

    /// <summary>Uses a progress bar to show how many cards the player has and needs for the hero's next star.</summary>
    public static void ShowCards(ProgressBar bar, CharacterModel hero)
    {
        var cards = HeroUpgrade.GetCardCount(hero);
        var needed = HeroUpgrade.FindNextEvolution(hero)?.numbCardEvolution;
        (bar.Label.Text, bar.Value) = needed is null
            ? ("hero_all_stars", 1)
            : ($"{Numbers.Format(cards)} / {Numbers.Format(needed.Value)}", (float)cards / needed.Value);
        bar.Color = bar.Value < 1 ? Palette.Violet : Style.ProgressColor;
    }
}

/// <summary>A picture of hero cards. With a plus sign, it is a button that leads to more cards.</summary>
sealed class CardPicture : Pressable
{
    public bool HasPlus { get; init; }
    protected override bool HandlesTouches => HasPlus;

    protected override void Paint(Painter painter)
    {
        painter.DrawIcon("ui/cards", Area.Centre, Size.Y);
        if (HasPlus)
            painter.DrawAlignedText("+", Size * new Vector2(0.88f, 0.84f), new(Size.Y * 0.5f, Palette.Gold, true));
    }
}
