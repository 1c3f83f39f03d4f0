namespace Tolvane.QV.Battle;

/// <summary>An item that works by a tap on its button, and then needs a while until the next one.</summary>
public class SkillControl : StockControl
{
    double readyAt;

    public float delayTime { get; init; }
    public float counterTime => Math.Max(0, (float)(readyAt - Time.Now));
    public bool canUsedSkill => !Locked && counterTime == 0;
    public override float Cover => counterTime / delayTime;
    public override Price Price => new(Signs.Gems, MPHelper.FormatNumber(GemPrice));
    /// <summary>Each further one in a battle costs the first price more.</summary>
    protected virtual int GemPrice => gemPrize * (numbUsed + 1);

    /// <summary>It has been used, whoever paid for it.</summary>
    public event Action<int> OnUsedSkillInGame = static _ => { };

    public override void Press() => UsedSkill();

    public virtual void UsedSkill()
    {
        if (!Playing) return;
        if (!canUsedSkill) { InfoAction(); return; }
        if (_skillItemDBModel.numb > 0) InCreaseSkillNumb(-1);
        else if (BuyForGems(GemPrice)) numbUsed++;
        else return;
        Use();
    }

    void Use()
    {
        CoolDown();
        InGameSkillManager.instance?.UsedSkill(skillID);
        OnUsedSkillInGame(skillID);
    }
    protected void CoolDown() => readyAt = Time.Now + delayTime;
    protected override bool CountsVideos => true;
    protected override void EndVideoAds() => Use();
}
