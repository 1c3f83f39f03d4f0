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
    const double NumberInterval = 0.5;

    /// <summary>Shots and hits come faster than they can be seen, too. In between they show and sound as little as nothing.</summary>
    const double EffectInterval = 0.09;
    static readonly Color dead = "#B9B9C4";

    readonly HeroBarUI bars;
    readonly Node stunObj = Effects.StunStars.Create();
    double unshownDamage;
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
        UpdateView();
    }

    public HeroPvpInGameControl Fighter { get; }
    public Vector2 Centre => WorldPosition + new Vector2(0, MiddleAt * UniformScale);

    /// <param name="target">Where he looks.</param>
    public void UpdateView(Vector2? target = null)
    {
        PlaceAt(Fighter.Position);
        if (unshownDamage > 0 && Time.Now >= nextNumber)
            ShowDamage();
        if (Fighter.IsDead)
            return;
        stunObj.Active = Fighter.CurHeroStatus == MainHeroStatus.TiedUp;
        Body.StatusEffect = Fighter.IsSlowed ? StatusEffect.Frozen : StatusEffect.None;
        if (target is { } place)
            Body.AimAt(place);
        if (Fighter.pvpStatus == PvpHeroStatus.Moving)
            Body.Play("walk", true, 1);
        else if (Body.CurrentClip == "walk" || Body.IsClipFinished)
            Body.Play("idle", true, 1);
    }

    /// <returns>Whether this shot is to be seen.</returns>
    public bool TryShowShot()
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
        next = Time.Now + EffectInterval;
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
        Body.Speed = Math.Max(1, Body.GetClipSeconds(clip) / Math.Max((float)EffectInterval, Fighter.ShootInterval));
        Body.Replay(clip, false);
    }

    public void ShowSkill()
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
                    new PictureEffect("effects/level-up-rays", 2.6f, "Rays")
                    {
                        Spin = 60,
                        ScaleRange = (0.3f, 1),
                        Duration = SkillSeconds,
                    },
                    new WorldCanvas(
                        new Column
                        {
                            Gap = 2,
                            Children =
                            [
                                new SkillCell(Icon.OnPlate(skill, Palette.Fire), 96),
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
    public bool AddDamage(double damage)
    {
        if (unshownDamage <= 0)
            nextNumber = Time.Now + NumberInterval;
        unshownDamage += damage;
        return IsDue(ref nextHit);
    }

    void ShowDamage()
    {
        Body.Flash();
        if (PlayerPreferDefined.SHOW_DAMAGE.Value)
            Pools
                .Get("IngameItems")
                .Rent(TextDamage.Template, Centre + Vector2.UnitY)
                .GetRequired<TextDamage>()
                .Show(unshownDamage, false);
        unshownDamage = 0;
    }

    /// <summary>The fallen stay where they are.</summary>
    public void Die()
    {
        Body.Tint = dead;
        Body.Alpha = Faded;
        Body.StatusEffect = StatusEffect.None;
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
