namespace Tolvane.QV.Progression;

public sealed class ListCharacter
{
    public List<CharacterModel> listCharacters = [];

    /// <summary>The roster place of the next ally.</summary>
    public int GetNewHeroIndex() => listCharacters.Select(hero => hero.index).DefaultIfEmpty().Max() + 1;
}
