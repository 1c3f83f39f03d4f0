namespace Tolvane.QV.Heroes;

/// <summary>A place on the castle and the hero who stands there.</summary>
public sealed class MainHeroIngame : Component
{
    public Node? mainHero;
    public MainHeroIngameController? _mainHeroController;

    public void SetMainHero(CharacterModel hero)
    {
        mainHero = Node.Add(GamePrefabsManager.GetInstance().prefabsMainHeroInGame.GetValueOrDefault(hero.charID)?.Invoke() ?? new Node { Components = [new MainHeroIngameController()] });
        _mainHeroController = mainHero.Need<MainHeroIngameController>();
        _mainHeroController.SetMainHero(hero);
    }
    public void TakeBuffFromSkill(SkillModel skill, CharacterModel? hero) => _mainHeroController?.UsedPassiveSkill(skill, hero);
    public void RecoverHP(float percent) => _mainHeroController?.RecoverHP(percent);
    public void ReloadData() => _mainHeroController?.RealoadData();
    public void StunHero(float time) => _mainHeroController?.StunHero(time);
    public void TiedUpHero(float time) => _mainHeroController?.TiedUpHero(time);
}
