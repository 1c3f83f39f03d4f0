namespace Tolvane.QV.Progression;

public sealed class ListCharacter
{
    public List<CharacterModel> listCharacters = [];

    public void AddNewCharacterModel(CharacterModel hero) => listCharacters.Add(hero);

    public void RemoveCharacter(int charID)
    {
        var index = listCharacters.FindIndex(hero => hero.charID == charID);
        if (index >= 0) listCharacters.RemoveAt(index);
    }

    /// <summary>The roster place of the next ally.</summary>
    public int GetNewHeroIndex() => listCharacters.Select(hero => hero.index).DefaultIfEmpty().Max() + 1;
}
