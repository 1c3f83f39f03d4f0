namespace Tolvane.QV.Progression;

/// <summary>A list of heroes or allies.</summary>
public sealed class ListCharacter
{
    public List<CharacterModel> listCharacters = [];

    /// <summary>Returns the <see cref="CharacterModel.index"/> for the next new ally.</summary>
    public int GetNewHeroIndex() => listCharacters.Select(hero => hero.index).DefaultIfEmpty().Max() + 1;
}
