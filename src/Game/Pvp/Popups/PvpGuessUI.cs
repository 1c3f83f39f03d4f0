namespace Tolvane.QV.Pvp;

/// <summary>Shows the shadows of random heroes until an opponent has been found.</summary>
sealed class PvpGuessUI : Widget
{
    const float Side = 300;
    const double Each = 0.25;
    static readonly Color shadow = Palette.Night;

    public PvpGuessUI() => Components = [new Shuffle(this)];

    void Show(CharacterModel hero)
    {
        DestroyChildrenNow();
        var cell = HeroPortrait.Create(hero, Side);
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
                yield return Wait.RealSeconds(Each);
            }
        }
    }
}
