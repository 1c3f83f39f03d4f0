namespace Tolvane.QV.Tests;

/// <summary>Tests that the damage boost of a battle mode applies to all kinds of attacks.</summary>
public sealed class BoostTests : HeroHost
{
    readonly LivesMode mode;

    public BoostTests() => mode = LivesMode.Begin();

    [Fact]
    public void EveryGunGainsByABoost()
    {
        foreach (var gun in Game.lisItemWeaponModel.listItemModel)
        {
            var weapon = Weapon(gun.bulletModel.bulletType);
            weapon.itemID = gun.itemID;
            weapon.bulletModel = gun.bulletModel;
            Gains(Texts.Localize(gun.name), () => Deploy(Hero(weapon: weapon)).Node.Parent!);
        }
    }

    [Fact]
    public void SoDoArrowsSkillsAlliesAndTaps()
    {
        var gun = Weapon(BulletType.Hitscan);
        Gains("arrows", () => Deploy(Hero(11, weapon: gun)).Node.Parent!);
        Gains(
            "a bolt",
            () =>
            {
                var hero = Deploy(Hero(11));
                hero.UsedSkill1(new(0, 5));
                return hero.Node.Parent!;
            }
        );
        Gains(
            "an ally",
            () =>
            {
                var ally = Game.GetAlliesHeroWithID(1)!.Copy();
                var slot = Camera.Main!.Add(AlliesHeroIngame.CreateSlot("Ally", HeroPosition));
                foreach (var row in ally.evolutionList)
                    row.critRate = 0;
                slot.GetRequired<AlliesHeroIngame>().SetAlliesHero(new(ally, [], new([])));
                return slot;
            }
        );
        Gains(
            "a tap",
            () =>
            {
                Engine.Play(0.1);
                TouchSkillUIControl.instance!.OnClickScene(default);
                return Camera.Main!.Add(new Node());
            }
        );
    }

    void Gains(string what, Func<Node> fights)
    {
        var plain = Hit(fights, (1, false));
        var twice = Hit(fights, (2, false));
        var critical = Hit(fights, (1, true));
        Assert.True(
            plain > 0 && Math.Abs(twice / plain - 2) < 0.01 && critical > plain * 1.4,
            $"{what}: {plain:0.0}, doubled {twice:0.0}, critical {critical:0.0}"
        );
    }

    /// <summary>Returns the damage of the first hit on an enemy.</summary>
    double Hit(Func<Node> fights, (int, bool) boosts)
    {
        mode.Boosts = boosts;
        var enemy = Enemy(0, 1);
        var hero = fights();
        for (var frames = 0; frames < 300 && GetDamageTaken(enemy) == 0; frames++)
            Engine.Step(1 / 60f);
        hero.DestroyNow();
        enemy.Node.DestroyNow();
        Pools.Get("Bullet").ReturnAll();
        return GetDamageTaken(enemy);
    }
}
