namespace Tolvane.QV.Heroes;

/// <summary>Works out the battle values of one hero.</summary>
public sealed class HeroData
{
    public CharacterModel curHero = new();

    public void SetHeroModel(CharacterModel hero) => curHero = hero;

    public double GetHeroDamage() => 10;
    public float GetHeroAtkRate() => 1;
    public double GetHeroBlood() => 1000;
    public float GetHeroArmor() => 0;
    public float GetHeroRegain() => 0;
}
