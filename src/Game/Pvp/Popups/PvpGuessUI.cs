namespace Tolvane.QV.Pvp;

/// <summary>Shows silhouettes of random heroes until an opponent has been found.</summary>
sealed class PvpGuessUI : Widget
{
    const float PortraitSize = 300;
    const double SecondsPerHero = 0.25;
    static readonly Color shadow = Palette.Night;

    public PvpGuessUI() => Components = [new Shuffle(this)];

    void Show(CharacterModel hero)
    {
        DestroyChildrenNow();
        var cell = HeroPortrait.Create(hero, PortraitSize);
        cell.Anchor = new(0.5f, 0.5f);
        ((FigureView)cell.Content!).Figure.Tint = shadow;
        Add(cell);
    }

    sealed class Shuffle(PvpGuessUI screen) : Component
    {
        protected override void OnStart() => Run(Turn());

        IEnumerator<Wait> Turn()
        {
            var heroes = Game.listMainCharacter.listCharacters;
            while (true)
            {
                screen.Show(heroes[GameRandom.Range(0, heroes.Count)]);
                yield return Wait.RealSeconds(SecondsPerHero);
            }
        }
    }
}
