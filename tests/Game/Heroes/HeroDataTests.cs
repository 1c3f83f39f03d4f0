namespace Tolvane.QV.Tests;

public sealed class HeroDataTests : HeroHost
{
    static HeroData CreateData(CharacterModel hero)
    {
        var data = new HeroData();
        data.SetHeroModel(hero);
        return data;
    }

    [Fact]
    public void HeroStatsIncludeLevelAndItemBonuses()
    {
        var weapon = CreateWeapon(BulletType.Hitscan);
        weapon.level = 5;
        weapon.bloodBulf = 10;
        weapon.lvUpBloodBulf = 10;
        weapon.bloodBulfPecent = 50;
        weapon.inreaseDamage = 50;
        weapon.crit = 2;
        weapon.lvUpCrit = 1;
        weapon.armorBulf = 7;
        weapon.evolutionList[0].damage = 100;
        var data = CreateData(
            CreateHero(
                level: 3,
                weapon: weapon,
                changeStats: r =>
                {
                    r._levelUpModel.damage = 50;
                    r.critRate = 4;
                    r._levelUpModel.blood = 25;
                }
            )
        );
        Assert.Equal(200 * 2 * 1.5, data.GetHeroDamage());
        Assert.Equal((150 + 50) * 1.5, data.GetHeroBlood());
        Assert.Equal((10f, 7f), (data.GetHeroCritRate(), data.GetHeroArmor()));
        data.dmgBuffPercent = 25;
        Assert.Equal(750, data.GetHeroDamage());
    }

    [Fact]
    public void HeroWithoutItemsHasBaseStats()
    {
        var data = CreateData(CreateHero());
        Assert.Equal((100, 100, 20f), (data.GetHeroDamage(), data.GetHeroBlood(), data.GetHeroAtkRange()));
        Assert.Equal((0f, 0, 0f), (data.GetBulletSpeed(), data.GetNumbTarget(), data.GetHeroPvPAtkRange()));
        Assert.Null(data.GetWeaponModel());
        Assert.Equal(
            (0d, 0f, 0d),
            (new HeroData().GetHeroDamage(), new HeroData().GetHeroAtkRate(), new HeroData().GetHeroBlood())
        );
    }

    [Theory]
    [InlineData(14, 0, 12), InlineData(14, 25, 15), InlineData(4, 25, 5)]
    public void FireRateIsCappedBeforePerkBonus(float rate, float perk, float expected)
    {
        if (perk > 0)
            DevuriSaveGameManager.instance.listReSearchSkillModel.Add(
                new()
                {
                    skillType = ReSearchSkillType.AttackSpeed,
                    percentUp = perk,
                    curLevel = 1,
                }
            );
        Assert.Equal(expected, CreateData(CreateHero(changeStats: r => r.atkRate = rate)).GetHeroAtkRate());
    }

    /// <summary>
    /// Checks the passive of a hero who is good with pistols, and the perk for pistols. They must not strengthen other
    /// guns, armour or artifacts.
    /// </summary>
    [Theory, InlineData(3, true), InlineData(8, false), InlineData(204, false), InlineData(407, false)]
    public void PistolBonusesStrengthenOnlyPistols(int itemId, bool isPistol)
    {
        DevuriSaveGameManager.instance.listReSearchSkillModel.Add(
            new()
            {
                skillType = ReSearchSkillType.Pistol,
                percentUp = 10,
                curLevel = 1,
            }
        );
        var grimReaper = Game.GetMainHeroWithId(5)!;
        var item = Game.GetItemWithId(itemId)!;
        var stats = item.evolutionList[0];
        Assert.Equal(isPistol, item.GetItemDamage(1, null) > stats.damage);
        Assert.Equal(isPistol, item.GetItemAtkRate(1, grimReaper) > stats.atkRate);
    }

    [Theory]
    [InlineData(19, 2, 2), InlineData(20, 4.9, 4.8), InlineData(40, 16.21, 15.44)]
    public void EndlessHeroStatsGrowInLeaps(int level, double damage, double blood)
    {
        var data = CreateData(CreateHero(level: level));
        Assert.Equal(100, data.GetHeroDamage());
        Assert.Equal(100 * damage, data.GetHeroDamageEndless(), 0.01);
        data.SetLoadout(data.Loadout! with { UsesEndlessGrowth = true });
        Assert.Equal(100 * damage, data.GetHeroDamage(), 0.01);
        Assert.Equal(100 * blood, data.GetHeroBlood(), 0.01);
    }

    [Fact]
    public void BuffScalesWithHeroAndIsRemovedCompletely()
    {
        var hero = CreateHero(changeStats: r => r._levelUpModel.damage = 10);
        var snapshot = new HeroDataModel();
        snapshot.GetHeroData(CreateData(hero));
        SkillModel rage = new()
        {
            level = 2,
            inreaseDamage = 50,
            atkRatePercent = 30,
            atkRate = 10,
            duaration = 5,
            critBuf = 4,
            lvUpCritBuf = 1,
        };
        snapshot.AddBulfFromSkill(rage);
        Assert.Equal((150, 2.6f, 5f), (snapshot.damage, snapshot.atkRate, snapshot.CritRate));
        hero.level = 11;
        snapshot.GetHeroData(snapshot.GetHeroData()!);
        snapshot.GetDataFromListSkill(snapshot.listBuffSkill);
        Assert.Equal(300, snapshot.damage);
        snapshot.RemoveBulfSkillActive(rage);
        Assert.Equal((200, 2f, 0f), (snapshot.damage, snapshot.atkRate, snapshot.CritRate));
        Assert.Empty(snapshot.listBuffSkill);
        snapshot.RemoveBulfSkillActive(rage);
        Assert.Equal(200, snapshot.damage);
    }

    [Fact]
    public void SkillDamageIsPercentageOfHeroDamage()
    {
        var hit = new HeroDataModel { _heroData = CreateData(CreateHero()) };
        SkillModel skill = new()
        {
            level = 3,
            damagePercentIncrease = 400,
            lvUpDamage = 50,
            stun = 1,
            lvUpStun = 0.5f,
            atkRange = 2,
        };
        hit.GetDataFromSkill(skill);
        Assert.Equal((500, 2f, 100f), (hit.damage, hit.stun, hit.percentEffect));
        skill.level = 0;
        hit.GetDataFromSkill(skill);
        Assert.Equal(400, hit.damage);
    }
}
