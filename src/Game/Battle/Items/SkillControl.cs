namespace Tolvane.QV.Battle;

/// <summary>An item that works at once, and then needs a while until the next one.</summary>
public class SkillControl : StockControl
{
    const int Medkit = 2;

    double readyAt;

    public float delayTime { get; init; }
    public float counterTime => Math.Max(0, (float)(readyAt - Time.Now));
    public bool canUsedSkill => !Locked && counterTime == 0;
    public override float Cover => counterTime / delayTime;
    public override Price Price => new(Signs.Gems, MPHelper.FormatGameMoney(GemPrice));

    /// <summary>Each further one in a battle costs the first price more.</summary>
    protected virtual int GemPrice => gemPrize * (numbUsed + 1);

    /// <summary>It has been used, whoever paid for it.</summary>
    public event Action<int> OnUsedSkillInGame = static _ => { };

    protected override string? Useless =>
        skillID == Medkit && InGameSkillManager.instance is { NeedsNoRepair: true } ? "battle_castle_whole" : null;

    protected override void Use()
    {
        InCreaseSkillNumb(-1);
        Act();
    }

    protected override void Buy() =>
        BuyForGems(
            GemPrice,
            () =>
            {
                numbUsed++;
                Act();
            }
        );

    void Act()
    {
        CoolDown();
        InGameSkillManager.instance?.UsedSkill(skillID);
        OnUsedSkillInGame(skillID);
    }

    protected void CoolDown()
    {
        readyAt = Time.Now + delayTime;
        ItemBar.Remember(skillID);
    }

    protected override void EndVideoAds() => Act();
}
