namespace Tolvane.QV.Pvp;

/// <summary>Shows what a fighter does.</summary>
sealed class PvpFighterView : PvpHeroView
{
    const float BarsAt = 2.75f, MiddleAt = 1.1f, SkillAt = 3.5f, Faded = 0.6f;
    /// <summary>Hits come faster than numbers can be read: one tells of all that came in this time.</summary>
    const double NumberEvery = 0.5;
    static readonly Color dead = "#B9B9C4";

    readonly HeroBarUI bars;
    readonly Node stunObj = Effects.StunStars.Make();
    double pain, nextNumber;

    public PvpFighterView(HeroPvpInGameControl hero) : base(hero.heroData.Loadout!, hero.heroType)
    {
        (Fighter, bars) = (hero, Add(new HeroBarUI(hero) { Position = new(0, BarsAt) }));
        (stunObj.Position, stunObj.Active) = (new(0, 2.3f), false);
        Add(stunObj);
        Follow();
    }

    public HeroPvpInGameControl Fighter { get; }
    public Vector2 Middle => WorldPosition + new Vector2(0, MiddleAt * Zoom);

    /// <param name="target">Where he looks.</param>
    public void Follow(Vector2? target = null)
    {
        Stand(Fighter.Position);
        if (pain > 0 && Time.Now >= nextNumber) ShowPain();
        if (Fighter.IsDead) return;
        stunObj.Active = Fighter.CurHeroStatus == MainHeroStatus.TiedUp;
        Body.Condition = Fighter.IsSlowed ? Condition.Frozen : Condition.None;
        if (target is { } place) Body.AimAt(place);
        if (Fighter.pvpStatus == PvpHeroStatus.Moving) Body.Play("walk", true, 1);
        else if (Body.Playing == "walk" || Body.Done) Body.Play("idle", true, 1);
    }

    public void Shoot()
    {
        if (Fighter.heroData.GetWeaponModel() is not { } weapon || GameAssetDataManager.GetInstance().heroSkillIConData.GetHeroPvpAttackAnim(Hero.charID)?.ElementAtOrDefault(weapon.gunSkinID - 1) is not { } clip) return;
        Body.Speed = Math.Max(1, Body.Length(clip) / Fighter.ShootInterval);
        Body.Replay(clip, false);
    }
    public void Cast()
    {
        Body.Speed = 1;
        Body.Replay(Fighter is PvpHeroRambo ? "throw" : "skill-cast", false);
        if (GameAssetDataManager.GetInstance().heroSkillIConData.GetSkillIcon(Hero.charID, 1) is not { } skill) return;
        var sign = Add(new Board(new SkillCell(Sign.Round(skill, Palette.Fire), 96)) { Position = new(0, SkillAt) });
        sign.Punch(0.4f, 0.5f);
        sign.Destroy(1);
    }

    public void Hurt(double damage)
    {
        if (pain <= 0) nextNumber = Time.Now + NumberEvery;
        pain += damage;
    }
    void ShowPain()
    {
        Body.Flash();
        if (PlayerPreferDefined.SHOW_DAMAGE.Value) Pools.Get("IngameItems").Take(TextDamage.Template, Middle + Vector2.UnitY).Need<TextDamage>().Show(pain, false);
        pain = 0;
    }

    /// <summary>The fallen stay where they are.</summary>
    public void Die()
    {
        (Body.Tint, Body.Alpha, Body.Condition, Body.Speed) = (dead, Faded, Condition.None, 1);
        Body.Replay("die", false);
        (bars.Active, stunObj.Active) = (false, false);
    }
    public void Cheer()
    {
        bars.Active = false;
        if (!Fighter.IsDead) Body.Play("victory", true, 1);
    }
}
