namespace Tolvane.QV.Progression;

/// <summary>
/// The popup that shows how a hero or an ally gets the next star. A hero's star is paid for only when it appears, so
/// the player can close the popup before that at no cost.
/// </summary>
public sealed class DevuriEvolutionHeroUI : BasePopup
{
    const float PauseSeconds = 0.2f;
    const float JumpSeconds = 0.35f;

    readonly HeroOutGameUI figure = new(1.91f)
    {
        Anchor = new(0.5f, 0),
        Width = 1000,
        Height = 788,
    };
    readonly Rays fxEffect = new()
    {
        Anchor = new(0.5f, 0),
        Width = 1300,
        Height = 1300,
        Margin = new(0, -110, 0, 0),
        Alpha = 0,
    };
    readonly WorldView effects = new()
    {
        Anchor = new(0.5f, 0),
        Width = 1000,
        Height = 560,
        Magnification = 2.6f,
    };
    readonly Image rankNow = new(null, 190) { BlocksTouches = false, Margin = new(-40) };
    readonly Image lblRankUpgrade = new(null, 214)
    {
        BlocksTouches = false,
        Margin = new(-45),
        Alpha = 0,
    };
    readonly RightArrow arrow = new() { Alpha = 0 };
    readonly Stars stars = new(size: 62) { RelativeDistance = 0.92f };
    readonly Column bars = new() { Gap = 24, CrossAlign = null };

    /// <summary>The row with the skill that the star unlocks, or null.</summary>
    Row? skillRow;
    readonly Button btnClose = new PrimaryButton("hero_great")
    {
        Width = 440,
        Height = 160,
        IsInteractable = false,
        Alpha = 0,
    };
    readonly PopupFrame frame;

    public DevuriEvolutionHeroUI()
    {
        btnClose.Clicked = CloseAction;
        frame = new("evolution")
        {
            Anchor = new(0.5f, 0),
            Margin = new(0, 786, 0, 0),
            Body = new Column
            {
                Gap = 30,
                CrossAlign = null,
                Width = 792,
                Children =
                [
                    new Row { Gap = 26, Children = [rankNow, arrow, lblRankUpgrade, stars] },
                    bars,
                    new Column { Children = [btnClose] },
                ],
            },
        };
    }

    protected override Widget Build() => new() { Children = [fxEffect, figure, effects, frame] };

    /// <summary>Starts the animation.</summary>
    /// <param name="hero">The hero before the evolution.</param>
    /// <param name="evolvedHero">The hero with the new star.</param>
    /// <param name="tryEvolve">
    /// Called when the star appears, to pay for it and add it. Returns false if that is no longer possible.
    /// </param>
    public void EvolutionHero(CharacterModel hero, CharacterModel evolvedHero, Func<bool> tryEvolve)
    {
        figure.setHeroData(hero);
        figure.Position = new(0, 90);
        rankNow.Icon = HeroUpgrade.GetEvolution(hero).RankPicture;
        lblRankUpgrade.Icon = HeroUpgrade.GetEvolution(evolvedHero).RankPicture;
        stars.Filled = stars.Total = hero.evolutionLevel;
        foreach (var bar in GainBar.CreateComparison(hero, evolvedHero))
            bars.Add(bar);
        if (
            evolvedHero.skillList.Find(skill =>
                HeroUpgrade.IsSkillUnlocked(evolvedHero, skill) && !HeroUpgrade.IsSkillUnlocked(hero, skill)
            ) is
            { } skill
        )
            bars.Add(
                skillRow = new()
                {
                    Gap = 20,
                    Alpha = 0,
                    Children =
                    [
                        new SkillCell(SkillIcons.Get(evolvedHero, skill), 88),
                        new Label(skill.name, Style.Large) { ShrinksToFit = true },
                    ],
                }
            );
        Run(Show(evolvedHero.evolutionLevel, tryEvolve));
    }

    IEnumerator<Wait> Show(int star, Func<bool> evolve)
    {
        yield return Wait.RealSeconds(2);
        SoundManager.PlaySound(SoundManager.EvolutionSound);
        fxEffect.FadeTo(1, JumpSeconds).InRealTime();
        figure.MoveTo(Vector2.Zero, JumpSeconds).InRealTime().Eased(Ease.OutBack);
        yield return Wait.RealSeconds(2);
        effects.Show(Effects.LevelUp.Create());
        yield return Wait.RealSeconds(1);
        // The player may have spent the cards since the button was pressed.
        if (!evolve())
        {
            Close();
            yield break;
        }
        // Some allies have no animation for this.
        if (figure.Figure is { } body && body.HasClip("victory"))
            body.Play("victory");
        stars.Filled = stars.Total = star;
        stars.Punch(0.3f, 0.4f).InRealTime();
        yield return Wait.RealSeconds(PauseSeconds);
        frame.Ribbon.TitleLabel.Text = "hero_evolved";
        foreach (var part in (Widget[])[arrow, lblRankUpgrade])
            part.FadeTo(1, PauseSeconds).InRealTime();
        lblRankUpgrade.Punch(0.4f, 0.4f).InRealTime();
        SoundManager.PlaySound(SoundManager.StarExplore);
        foreach (var bar in bars.ChildNodes.OfType<GainBar>())
        {
            yield return Wait.RealSeconds(PauseSeconds);
            SoundManager.PlaySound(SoundManager.StarExplore);
            bar.Animate();
            yield return Wait.RealSeconds(GainBar.Seconds);
        }
        if (skillRow is not null)
        {
            yield return Wait.RealSeconds(PauseSeconds);
            SoundManager.PlaySound(SoundManager.StarExplore);
            skillRow.FadeTo(1, PauseSeconds).InRealTime();
            skillRow.Punch(0.2f, 0.4f).InRealTime();
        }
        yield return Wait.RealSeconds(0.5);
        btnClose.IsInteractable = true;
        btnClose.FadeTo(1, PauseSeconds).InRealTime();
    }

    public void CloseAction() => Close();
}
