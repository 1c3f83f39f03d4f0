namespace Tolvane.QV.Battle;

/// <summary>Does what the items of the bar promise.</summary>
public sealed class InGameSkillManager : Component
{
    const float RepairPercent = 25;

    public static InGameSkillManager? instance
    {
        get => field.IfAlive();
        private set;
    }

    readonly Node ghost = GastankTemdControl.CreateNode();
    public GastankTemdControl gastankTemdControl => ghost.GetRequired<GastankTemdControl>();

    static CastleIngameController? Castle => CastleIngameController.GetInstance();

    protected override void OnCreate()
    {
        instance = this;
        Node.Add(ghost);
    }

    public void UsedSkill(int skillID)
    {
        switch (skillID)
        {
            case 1:
                CallAirPlaneSupply();
                break;
            case 2:
                HealthCastle(RepairPercent);
                break;
            case 3 or 8:
                CallAirPlaneNuclear();
                break;
            case 5:
                StartCriticalBoost();
                break;
            case 6:
                CallAirPlaneBombming();
                break;
            case 7:
                SpawmTomahawk();
                break;
        }
    }

    /// <summary>There is nothing to mend.</summary>
    public bool IsCastleUndamaged => Castle is { IsAtFullHealth: true };

    public void HealthCastle(float pecent)
    {
        Castle?.HealFromHero(pecent);
        SoundManager.PlaySound("heal");
        ShowOnHeroes(Effects.Heal, 1.3f);
    }

    /// <summary>For a while every shot of the heroes is critical.</summary>
    static void StartCriticalBoost()
    {
        SoundManager.PlaySound("skill 1_ 02");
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

    public void CallAirPlaneSupply() => AirPlaneSupply.CallAirPlane();

    public void CallAirPlaneNuclear() => AirPlaneNuclearBomb.CallAirPlaneNuclear();

    public void CallAirPlaneBombming() => AirPlaneBombControl.CallAirPlaneBombming();

    public void SpawmTomahawk() => RocketLauncher.SpawnRocket();
}
