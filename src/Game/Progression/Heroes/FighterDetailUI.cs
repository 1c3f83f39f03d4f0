namespace Tolvane.QV.Progression;

/// <summary>
/// The base class of the hero page and the ally page. It has a figure in front of the castle and a panel with stats.
/// </summary>
public abstract class FighterDetailUI : BasePopup
{
    private protected readonly HeroShowcase stage = new();
    private protected readonly HeroStats stats = new();

    public override bool FillsWindow => true;
    public CharacterModel? curHero { get; private protected set; }

    /// <summary>Updates everything that the page shows.</summary>
    public abstract void ReloadData();

    /// <summary>
    /// Opens the popup that shows how the hero gets a star, and hides the figure on this page meanwhile.
    /// </summary>
    /// <param name="evolve">Adds the star. Returns false if that is no longer possible.</param>
    private protected void ShowEvolution(CharacterModel hero, CharacterModel evolved, Func<bool> evolve)
    {
        var show = PopupManager.Open<DevuriEvolutionHeroUI>();
        show.EvolutionHero(hero, evolved, evolve);
        stage.IsHeroVisible = false;
        show.Closed += () =>
        {
            stage.IsHeroVisible = true;
            PlayerEvents.Instance.RaiseMoneyChanged();
            ReloadData();
        };
    }

    /// <summary>Shows the result of a level-up.</summary>
    /// <param name="showsRefusal">Whether to show a message if it failed.</param>
    private protected void ShowResult(UpgradeRefusal refusal, bool showsRefusal)
    {
        if (refusal != UpgradeRefusal.None)
        {
            if (showsRefusal)
                HeroUpgrade.ShowRefusal(refusal);
            return;
        }
        PlayerEvents.Instance.RaiseMoneyChanged();
        ReloadData();
        stats.AnimateGains();
        stage.Celebrate();
        SoundManager.PlaySound(SoundManager.LevelUpItem);
    }
}
