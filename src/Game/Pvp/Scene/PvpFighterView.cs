namespace Tolvane.QV.Pvp;

/// <summary>Displays a fighter during a fight: movement, shots, damage and status effects.</summary>
sealed class PvpFighterView : PvpHeroView
{
    const float BarsHeight = 2.75f;
    const float CentreHeight = 1.1f;
    const float SkillHeight = 3.5f;
    const float SkillSeconds = 1.1f;
    const float DeadAlpha = 0.6f;

    /// <summary>The time in seconds for which damage is added up before it appears as a single number.</summary>
    const double NumberInterval = 0.5;

    /// <summary>
    /// The minimum time in seconds between two displayed shots, and between two displayed hits. Others in between have
    /// neither animation nor sound.
    /// </summary>
    const double EffectInterval = 0.09;
    static readonly Color deadTint = "#B9B9C4";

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
        bars = Add(new HeroBarUI(hero) { Position = new(0, BarsHeight) });
        stunObj.Position = new(0, 2.3f);
        stunObj.Active = false;
        Add(stunObj);
        UpdateView();
    }

    public HeroPvpInGameControl Fighter { get; }

    /// <summary>The centre of the fighter's figure in world coordinates.</summary>
    public Vector2 Centre => WorldPosition + new Vector2(0, CentreHeight * UniformScale);

    /// <summary>
    /// Updates the position, the animation and the status effects of the figure. If <paramref name="aimPosition"/>
    /// isn't null, the figure aims at this position in world coordinates.
    /// </summary>
    public void UpdateView(Vector2? aimPosition = null)
    {
        PlaceAt(Fighter.Position);
        if (unshownDamage >= 1 && Time.GameSeconds >= nextNumber)
            ShowDamage();
        if (Fighter.IsDead)
            return;
        stunObj.Active = Fighter.CurHeroStatus == MainHeroStatus.TiedUp;
        Body.StatusEffect = Fighter.IsSlowed ? StatusEffect.Frozen : StatusEffect.None;
        if (aimPosition is { } position)
            Body.AimAt(position);
        if (Fighter.pvpStatus == PvpHeroStatus.Moving)
            Body.Play("walk", true, 1);
        else if (Body.CurrentClip == "walk" || Body.IsClipFinished)
            Body.Play("idle", true, 1);
    }

    /// <summary>
    /// Plays the animation of a shot. Returns false without playing it if the previous one has only just started.
    /// </summary>
    public bool TryShowShot()
    {
        if (!IsDue(ref nextShot))
            return false;
        PlayShot();
        return true;
    }

    static bool IsDue(ref double nextTime)
    {
        if (Time.GameSeconds < nextTime)
            return false;
        nextTime = Time.GameSeconds + EffectInterval;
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
        Body.PlaybackSpeed = Math.Max(
            1,
            Body.GetClipSeconds(clip) / Math.Max((float)EffectInterval, Fighter.ShootInterval)
        );
        Body.Replay(clip, false);
    }

    /// <summary>
    /// Plays the animation of the fighter's skill, and shows the icon and the name of the skill above the fighter.
    /// </summary>
    public void ShowSkill()
    {
        Body.PlaybackSpeed = 1;
        Body.Replay(Fighter is PvpHeroRambo ? "throw" : "skill-cast", false);
        if (GameAssetDataManager.GetInstance().heroSkillIConData.GetSkillIcon(Hero.charID, 1) is not { } skill)
            return;
        var skillNode = Add(
            new Node("Skill")
            {
                Position = new(0, SkillHeight),
                Children =
                [
                    new PictureEffect("effects/level-up-rays", 2.6f, "Rays")
                    {
                        Spin = 60,
                        ScaleRange = (0.3f, 1),
                        DurationSeconds = SkillSeconds,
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
        skillNode.Punch(0.4f, 0.5f);
        skillNode.Destroy(SkillSeconds);
    }

    /// <summary>
    /// Adds <paramref name="damage"/> to the next number that appears above the fighter. Returns whether to show the
    /// other effects of this hit, which is false if the previous ones have only just been shown.
    /// </summary>
    public bool AddDamage(double damage)
    {
        if (unshownDamage <= 0)
            nextNumber = Time.GameSeconds + NumberInterval;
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

    /// <summary>Shows the fighter as defeated. The figure stays on the field.</summary>
    public void Die()
    {
        Body.Tint = deadTint;
        Body.Alpha = DeadAlpha;
        Body.StatusEffect = StatusEffect.None;
        Body.PlaybackSpeed = 1;
        Body.Replay("die", false);
        bars.Active = false;
        stunObj.Active = false;
    }

    /// <summary>Plays the victory animation, unless the fighter has been defeated.</summary>
    public void Cheer()
    {
        bars.Active = false;
        if (!Fighter.IsDead)
            Body.Play("victory", true, 1);
    }
}
