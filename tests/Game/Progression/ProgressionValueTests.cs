namespace Tolvane.QV.Tests;

public sealed class ProgressionValueTests : TestHost
{
    static ItemModel CreatePistol() =>
        new()
        {
            itemType = ItemType.Weapon,
            evolutionLevel = 9,
            level = 3,
            maxLevelUpgrade = 2,
            maxAtkRate = 2,
            atkRateBulfPecent = 20,
            lvUpAtkRateBulfPecent = 5,
            evolutionList =
            [
                new(),
                new()
                {
                    damage = 100,
                    atkRate = 1.5f,
                    crit = 99,
                    _levelUpModel = { damage = 10, crit = 1 },
                },
            ],
        };

    [Fact]
    public void ItemDamageIncludesLevelPassiveAndPerk()
    {
        var item = CreatePistol();
        Assert.Equal(
            (120, 100, 25),
            (item.GetItemDamage(3, null), item.GetItemCrit(3), item.GetItemAtkRatePecentBulf(3))
        );
        Assert.Equal(120 * (1.75 + 8), item.GetItemCP());
        var hero = new CharacterModel
        {
            listPassive = [new() { AdditionEffect = { Type = AdditionAttackEffect.WeaponPisol, AValue1 = 50 } }],
        };
        Assert.Equal((180, 2), (item.GetItemDamage(3, hero), item.GetItemAtkRate(3, hero)));

        DevuriSaveGameManager.instance.AddReSearchSkill(
            new()
            {
                skillID = 3,
                skillType = ReSearchSkillType.Pistol,
                percentUp = 10,
                percentUpUpgrade = 5,
                maxLevel = 2,
            },
            7
        );
        Assert.Equal(138, item.GetItemDamage(3, null));
    }

    [Theory]
    [InlineData(PerkUpgradeType.G1, 1000)]
    [InlineData(PerkUpgradeType.G3, 800)]
    public void PerkLevelPriceGrowsWithLevel(PerkUpgradeType growth, double price) =>
        Assert.Equal(
            price,
            new ReSearchSkillModel
            {
                curLevel = 4,
                reSearchPointUpgrade = 100,
                upgradeType = growth,
            }.GetRPUpgrade(-1)
        );

    [Fact]
    public void RevivalPerkNeverMakesWaitNegative()
    {
        Assert.Equal(5, ReSearchSkillManager.GetInstance().GetHeroDieTime(5));
        DevuriSaveGameManager.instance.AddReSearchSkill(
            new() { skillType = ReSearchSkillType.EndlessDieTime, percentUp = 8 },
            1
        );
        Assert.Equal(
            (1, 0),
            (ReSearchSkillManager.GetInstance().GetHeroDieTime(5), ReSearchSkillManager.GetInstance().GetHeroDieTime(8))
        );
    }

    [Fact]
    public void CopiedHeroHasOwnStatsAndSkills()
    {
        var design = new CharacterModel
        {
            skillList = [new() { coolDown = 10, lvUpCoolDown = 0.5f }],
            evolutionList = [new() { damage = 1 }],
        };
        var copy = design.Copy();
        copy.evolutionList[0].damage = 2;
        copy.skillList[0].level = 3;
        Assert.Equal((1, 10), (design.evolutionList[0].damage, design.skillList[0].GetSkillCoolDown()));
    }

    [Fact]
    public void CannonStaysUnlockedWhenItsRowIsInvalid()
    {
        var cannon = CannonManager.GetInstance().listCannonModel[0];
        Assert.False(cannon.isUnlock);
        CannonManager.GetInstance().UnlockCannon(cannon);
        var row = CannonManager.GetInstance().listCannonDBModel[0];
        row.level = 0;
        row.evolutionLevel = 99;
        CannonManager.GetInstance().UpdateCannonDB(row);
        RestartGame();
        Assert.True(CannonManager.GetInstance().listCannonModel[0].GetDamage() > 0);
        Assert.Equal([true, false], CannonManager.GetInstance().listCannonModel.Take(2).Select(one => one.isUnlock));
    }
}
