namespace Tolvane.QV.Battle;

/// <summary>Carries out the effects of the battle items.</summary>
/// <param name="items">The battle items that <see cref="UsedSkill"/> can use.</param>
public sealed class InGameSkillManager(SkillControl[] items) : Component
{
    public static InGameSkillManager? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly Node gasTankPreview = GastankTemdControl.CreateNode();

    /// <summary>The preview that shows where the player is placing a gas tank.</summary>
    public GastankTemdControl gastankTemdControl => gasTankPreview.GetRequired<GastankTemdControl>();

    static CastleIngameController? Castle => CastleIngameController.GetInstance();

    protected override void OnCreate()
    {
        instance = this;
        Node.Add(gasTankPreview);
    }

    protected override void OnStart()
    {
        if (AirDropManager.IsCrateDue.Value)
            CallAirPlaneSupply();
    }

    /// <summary>Carries out the effect of the battle item with the given ID.</summary>
    public void UsedSkill(int itemId)
    {
        // Item 8 has the same effect as the nuclear plane, but no button.
        var buttonId = itemId == 8 ? 3 : itemId;
        if (Array.Find(items, item => item.skillID == buttonId)?.Effect is { } effect)
            effect(this);
        else
            Log.Error($"Battle item {itemId} has no effect");
    }

    /// <summary>Whether the castle has its full health.</summary>
    public bool IsCastleUndamaged => Castle is { IsAtFullHealth: true };

    /// <summary>
    /// Restores the given percentage of the castle's health, or of the heroes' health in modes in which they have their
    /// own.
    /// </summary>
    public void HealthCastle(float percent)
    {
        Castle?.HealFromHero(percent);
        SoundManager.PlaySound("heal");
        ShowOnHeroes(Effects.Heal, 1.3f);
    }

    /// <summary>
    /// Makes all hits by the heroes critical for 30 seconds. At the start of a battle, the time begins when all heroes
    /// have arrived.
    /// </summary>
    public void StartCriticalBoost()
    {
        SoundManager.PlaySound("skill 1_ 02");
        Run(BoostCriticalHits());
    }

    IEnumerator<Wait> BoostCriticalHits()
    {
        // A buff only reaches the heroes who are already on the castle.
        while (Castle is { isFinishLoad: false })
            yield return Wait.Frame;
        Castle?.BulfFromSkill(
            new()
            {
                skillID = 5,
                level = 1,
                critBuf = 100,
                duaration = 30,
                Kind = SkillKind.Active,
                skillTypes = SkillType.BulfAll,
                targetType = SkillTarget.Hero,
                spritePath = "Assets/Resources/Sprites/skill_icon.png+Skill_H01_2",
            },
            null
        );
        ShowOnHeroes(Effects.Arrival, 1);
    }

    static void ShowOnHeroes(Template effect, float size)
    {
        foreach (var hero in Castle?.listMainHero ?? [])
            Effects.Show(effect, hero.Node.WorldPosition + new Vector2(0, 1.2f), size);
    }

    /// <summary>
    /// Sends a supply plane. If the game crashes before the player has opened the crate, the next battle sends another.
    /// </summary>
    public void CallAirPlaneSupply()
    {
        AirDropManager.IsCrateDue.Value = true;
        AirPlaneSupply.CallAirPlane();
    }

    public void CallAirPlaneNuclear() => AirPlaneNuclearBomb.CallAirPlaneNuclear();

    public void CallAirPlaneBombming() => AirPlaneBombControl.CallAirPlaneBombming();

    /// <summary>Fires two volleys of rockets up the field.</summary>
    public void SpawmTomahawk() => RocketLauncher.SpawnRocket();
}
