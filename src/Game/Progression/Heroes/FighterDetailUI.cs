namespace Tolvane.QV.Progression;

/// <summary>What the pages of a hero and of an ally share: he stands before the castle, and his figures show how he grows.</summary>
public abstract class FighterDetailUI : BasePopup
{
    private protected readonly HeroShowcase stage = new();
    private protected readonly HeroStats stats = new();

    public override bool FillsWindow => true;
    public CharacterModel? curHero { get; private protected set; }

    public abstract void ReloadData();

    /// <summary>He gets a star before the player's eyes.</summary>
    private protected void ShowEvolution(CharacterModel before, CharacterModel next, Func<bool> evolve)
    {
        var show = PopupManager.Open<DevuriEvolutionHeroUI>();
        show.EvolutionHero(before, next, evolve);
        stage.IsHeroVisible = false;
        show.Closed += () =>
        {
            stage.IsHeroVisible = true;
            PlayerEvents.Instance.RaiseMoneyChanged();
            ReloadData();
        };
    }

    /// <summary>After an attempt to raise him.</summary>
    /// <param name="explains">Says what is missing.</param>
    private protected void ShowResult(UpgradeRefusal refusal, bool explains)
    {
        if (refusal != UpgradeRefusal.None)
        {
            if (explains)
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
