namespace Tolvane.QV.Heroes;

/// <summary>A place on the castle and the hero who stands there.</summary>
public sealed class MainHeroIngame : Component
{
    public Node? mainHero { get; private set; }
    public MainHeroIngameController? _mainHeroController { get; private set; }
    public MainHeroIngameController? mainHeroController => _mainHeroController;

    public static Node Slot(string name, Vector2 at = default) => new(name) { Position = at, Components = [new MainHeroIngame()] };

    public void SetMainHero(CharacterModel hero)
    {
        mainHero = Node.Add(GamePrefabsManager.GetInstance().prefabsMainHeroInGame[hero.charID]());
        _mainHeroController = mainHero.Need<MainHeroIngameController>();
        _mainHeroController.SetMainHero(hero);
        Node.Attach(new MainHeroAuto());
    }

    public void TakeBuffFromSkill(SkillModel skill, CharacterModel? hero) => _mainHeroController?.UsedPassiveSkill(skill, hero);
    public void RecoverHP(float percent) => _mainHeroController?.RecoverHP(percent);
    public void ReloadData() => _mainHeroController?.RealoadData();
    public void StunHero(float time) => _mainHeroController?.StunHero(time);
    public void TiedUpHero(float time) => _mainHeroController?.TiedUpHero(time);
    /// <summary>The player's finger goes before automatic fire.</summary>
    public void Attack(Enemy enemy)
    {
        if (InGameAreaClick.instance is { isHoldDown: true } || _mainHeroController is not { isUsedSkill: false } hero) return;
        hero.Attack(enemy);
    }
}
