namespace Tolvane.QV.Progression;

/// <summary>
/// The base class of the hero page and the ally page. It has a figure in front of the castle and a panel with stats.
/// </summary>
public abstract class FighterDetailUI : BasePopup
{
    private protected readonly HeroShowcase showcase = new();
    private protected readonly HeroStats stats = new();

    public override bool FillsWindow => true;
    public CharacterModel? curHero { get; private protected set; }

    /// <summary>Updates everything that the page shows.</summary>
    public abstract void ReloadData();

    /// <summary>
    /// Opens the popup that adds a star to a hero and compares the hero with <paramref name="evolvedHero"/>.
    /// <paramref name="tryEvolve"/> adds the star, or returns false if that is no longer possible.
    /// </summary>
    private protected void ShowEvolution(CharacterModel hero, CharacterModel evolvedHero, Func<bool> tryEvolve)
    {
        var show = PopupManager.Open<DevuriEvolutionHeroUI>();
        show.EvolutionHero(hero, evolvedHero, tryEvolve);
        showcase.IsHeroVisible = false;
        show.Closed += () =>
        {
            showcase.IsHeroVisible = true;
            PlayerEvents.Instance.RaiseMoneyChanged();
            ReloadData();
        };
    }

    /// <summary>
    /// Shows the result of an attempt to buy a level. If it failed, shows the reason only if
    /// <paramref name="showsReason"/> is true.
    /// </summary>
    private protected void ShowResult(UpgradeRefusal refusal, bool showsReason)
    {
        if (refusal != UpgradeRefusal.None)
        {
            if (showsReason)
                HeroUpgrade.ShowRefusal(refusal);
            return;
        }
        ReloadData();
        stats.AnimateGains();
        showcase.Celebrate();
        SoundManager.PlaySound(SoundManager.LevelUpItem);
    }
}
