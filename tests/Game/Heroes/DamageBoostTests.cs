namespace Tolvane.QV.Tests;

/// <summary>Tests that the damage boost of a battle mode applies to all kinds of attacks.</summary>
public sealed class DamageBoostTests : HeroHost
{
    readonly HeroHealthMode mode;

    public DamageBoostTests() => mode = HeroHealthMode.Activate();

    [Fact]
    public void DamageBoostAppliesToAllGuns()
    {
        foreach (var gun in Game.lisItemWeaponModel.listItemModel)
        {
            var weapon = CreateWeapon(gun.bulletModel.bulletType);
            weapon.itemID = gun.itemID;
            weapon.bulletModel = gun.bulletModel;
            AssertBoosted(Texts.Localize(gun.name), () => Deploy(CreateHero(weapon: weapon)).Node.Parent!);
        }
    }

    [Fact]
    public void DamageBoostAppliesToArrowsSkillsAlliesAndTaps()
    {
        var gun = CreateWeapon(BulletType.Hitscan);
        AssertBoosted("arrows", () => Deploy(CreateHero(11, weapon: gun)).Node.Parent!);
        AssertBoosted(
            "a bolt",
            () =>
            {
                var hero = Deploy(CreateHero(11));
                hero.UsedSkill1(new(0, 5));
                return hero.Node.Parent!;
            }
        );
        AssertBoosted(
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
        AssertBoosted(
            "a tap",
            () =>
            {
                Engine.Play(0.1);
                TouchSkillUIControl.instance!.OnClickScene(default);
                return Camera.Main!.Add(new Node());
            }
        );
    }

    void AssertBoosted(string attack, Func<Node> deployAttacker)
    {
        var plain = MeasureFirstHit(deployAttacker, (1, false));
        var doubled = MeasureFirstHit(deployAttacker, (2, false));
        var critical = MeasureFirstHit(deployAttacker, (1, true));
        Assert.True(
            plain > 0 && Math.Abs(doubled / plain - 2) < 0.01 && critical > plain * 1.4,
            $"{attack}: {plain:0.0}, doubled {doubled:0.0}, critical {critical:0.0}"
        );
    }

    /// <summary>Returns the damage of the first hit on an enemy.</summary>
    double MeasureFirstHit(Func<Node> deployAttacker, (int, bool) boosts)
    {
        mode.Boosts = boosts;
        var enemy = SpawnEnemy(0, 1);
        var attacker = deployAttacker();
        for (var frames = 0; frames < 300 && GetDamageTaken(enemy) == 0; frames++)
            Engine.Step(1 / 60f);
        attacker.DestroyNow();
        enemy.Node.DestroyNow();
        Pools.Get("Bullet").ReturnAll();
        return GetDamageTaken(enemy);
    }
}
