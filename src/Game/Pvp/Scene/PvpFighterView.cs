namespace Tolvane.QV.Pvp;

/// <summary>Shows what a fighter does.</summary>
sealed class PvpFighterView : PvpHeroView
{
    const float BarsAt = 2.75f;
    const float MiddleAt = 1.1f;
    const float SkillAt = 3.5f;
    const float SkillSeconds = 1.1f;
    const float Faded = 0.6f;

    /// <summary>Hits come faster than numbers can be read: one tells of all that came in this time.</summary>
    const double NumberEvery = 0.5;

    /// <summary>Shots and hits come faster than they can be seen, too. In between they show and sound as little as nothing.</summary>
    const double LookEvery = 0.09;
    static readonly Color dead = "#B9B9C4";

    readonly HeroBarUI bars;
    readonly Node stunObj = Effects.StunStars.Make();
    double pain;
    double nextNumber;
    double nextShot;
    double nextHit;

    public PvpFighterView(HeroPvpInGameControl hero)
        : base(hero.heroData.Loadout!, hero.heroType)
    {
        Fighter = hero;
        bars = Add(new HeroBarUI(hero) { Position = new(0, BarsAt) });
        stunObj.Position = new(0, 2.3f);
        stunObj.Active = false;
        Add(stunObj);
        Follow();
    }

    public HeroPvpInGameControl Fighter { get; }
    public Vector2 Middle => WorldPosition + new Vector2(0, MiddleAt * Zoom);

    /// <param name="target">Where he looks.</param>
    public void Follow(Vector2? target = null)
    {
        Stand(Fighter.Position);
        if (pain > 0 && Time.Now >= nextNumber)
            ShowPain();
        if (Fighter.IsDead)
            return;
        stunObj.Active = Fighter.CurHeroStatus == MainHeroStatus.TiedUp;
        Body.Condition = Fighter.IsSlowed ? Condition.Frozen : Condition.None;
        if (target is { } place)
            Body.AimAt(place);
        if (Fighter.pvpStatus == PvpHeroStatus.Moving)
            Body.Play("walk", true, 1);
        else if (Body.Playing == "walk" || Body.Done)
            Body.Play("idle", true, 1);
    }

    /// <returns>Whether this shot is to be seen.</returns>
    public bool Shoot()
    {
        if (!IsDue(ref nextShot))
            return false;
        PlayShot();
        return true;
    }

    static bool IsDue(ref double next)
    {
        if (Time.Now < next)
            return false;
        next = Time.Now + LookEvery;
        return true;
    }

    void PlayShot()
    {
        if (
            Fighter.heroData.GetWeaponModel() is not { } weapon
            || GameAssetDataManager
                .GetInstance()
                .heroSkillIConData.GetHeroPvpAttackAnim(Hero.charID)
                ?.ElementAtOrDefault(weapon.gunSkinID - 1)
                is not { } clip
        )
            return;
        Body.Speed = Math.Max(1, Body.Length(clip) / Math.Max((float)LookEvery, Fighter.ShootInterval));
        Body.Replay(clip, false);
    }

    public void Cast()
    {
        Body.Speed = 1;
        Body.Replay(Fighter is PvpHeroRambo ? "throw" : "skill-cast", false);
        if (GameAssetDataManager.GetInstance().heroSkillIConData.GetSkillIcon(Hero.charID, 1) is not { } skill)
            return;
        var sign = Add(
            new Node("Skill")
            {
                Position = new(0, SkillAt),
                Children =
                [
                    new Stamp("effects/level-up-rays", 2.6f, "Rays")
                    {
                        Spin = 60,
                        Grow = (0.3f, 1),
                        Life = SkillSeconds,
                    },
                    new Board(
                        new Column
                        {
                            Gap = 2,
                            Children =
                            [
                                new SkillCell(Sign.Round(skill, Palette.Fire), 96),
                                new Label(Hero.skillList[0].name, Style.Value),
                            ],
                        }
                    ),
                ],
            }
        );
        sign.Punch(0.4f, 0.5f);
        sign.Destroy(SkillSeconds);
    }

    /// <returns>Whether this hit is to be seen.</returns>
    public bool Hurt(double damage)
    {
        if (pain <= 0)
            nextNumber = Time.Now + NumberEvery;
        pain += damage;
        return IsDue(ref nextHit);
    }

    void ShowPain()
    {
        Body.Flash();
        if (PlayerPreferDefined.SHOW_DAMAGE.Value)
            Pools
                .Get("IngameItems")
                .Take(TextDamage.Template, Middle + Vector2.UnitY)
                .Need<TextDamage>()
                .Show(pain, false);
        pain = 0;
    }

    /// <summary>The fallen stay where they are.</summary>
    public void Die()
    {
        Body.Tint = dead;
        Body.Alpha = Faded;
        Body.Condition = Condition.None;
        Body.Speed = 1;
        Body.Replay("die", false);
        bars.Active = false;
        stunObj.Active = false;
    }

    public void Cheer()
    {
        bars.Active = false;
        if (!Fighter.IsDead)
            Body.Play("victory", true, 1);
    }
}
