namespace Tolvane.QV.Battle;

/// <summary>
/// A ghost that carries a flag and plants it after 20 to 30 seconds. The flag strengthens the enemies that pass it.
/// </summary>
public sealed class DevuriWhiteGhost : Enemy
{
    const string FlagSkin = "enemies/32-flag-ghost";
    const string NoFlagSkin = "enemies/32-flag-ghost-without-flag";
    const string SkinFlag = "plant";

    Routine? _usedSkillFagEnumerator;
    bool isUsedFlagSkill;

    protected override void OnCreate()
    {
        base.OnCreate();
        Body.Figure.EventReached += name =>
        {
            if (name == "plant")
                OnEventUsedSkill();
        };
    }

    public override void SetEnemy(EnemyModel model)
    {
        isUsedFlagSkill = false;
        Body.Figure.SetSkin(FlagSkin);
        base.SetEnemy(model);
    }

    protected override void OnVisibilityChanged(bool visible)
    {
        base.OnVisibilityChanged(visible);
        if (!visible)
            return;
        Stop(_usedSkillFagEnumerator);
        _usedSkillFagEnumerator = Run(PlantFlag());
    }

    IEnumerator<Wait> PlantFlag()
    {
        yield return Wait.Seconds(GameRandom.Range(20, 30));
        yield return Wait.For(WaitUntilWalking());
        if (isUsedFlagSkill)
            yield break;
        isUsedFlagSkill = true;
        yield return Wait.For(ChangeSkinAndSpeedUp(SkinFlag, NoFlagSkin));
    }

    /// <summary>Called at the moment of the animation at which the ghost plants its flag.</summary>
    public void OnEventUsedSkill()
    {
        if (blood > 0)
            DeathFlagSkillControl.PlantFlag(Node.WorldPosition);
    }
}
