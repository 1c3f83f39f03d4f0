namespace Tolvane.QV.Heroes;

/// <summary>A place on the castle and the hero who stands there.</summary>
public sealed class MainHeroIngame : Component
{
    public Node? mainHero { get; private set; }
    public MainHeroIngameController? mainHeroController { get; private set; }

    public static Node CreateSlot(string name, Vector2 at = default) =>
        new(name) { Position = at, Components = [new MainHeroIngame()] };

    public void SetMainHero(Loadout loadout)
    {
        mainHero = Node.Add(MainHeroTemplates.All[loadout.Hero.charID]());
        mainHeroController = mainHero.GetRequired<MainHeroIngameController>();
        mainHeroController.SetMainHero(loadout);
        Node.Attach(new MainHeroAuto(mainHeroController));
    }

    public void TakeBuffFromSkill(SkillModel skill, CharacterModel? hero) =>
        mainHeroController?.UsedPassiveSkill(skill, hero);

    public void RecoverHP(float percent) => mainHeroController?.RecoverHP(percent);

    public void ReloadData()
    {
        mainHeroController?.RealoadData();
        CastleIngameController.GetInstance()?.OnHeroUpgraded();
    }

    public void StunHero(float time) => mainHeroController?.StunHero(time);
}
