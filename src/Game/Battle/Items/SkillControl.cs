namespace Tolvane.QV.Battle;

/// <summary>An item that works at once, and then needs a while until the next one.</summary>
public class SkillControl : BattleItemControl
{
    const int Medkit = 2;

    double readyTime;

    public float delayTime { get; init; }
    public float counterTime => Math.Max(0, (float)(readyTime - Time.Now));
    public bool canUsedSkill => !IsLocked && counterTime == 0;
    public override float CooldownShare => counterTime / delayTime;
    public override Price Price => new(Icons.Gems, MPHelper.FormatGameMoney(GemPrice));

    /// <summary>Each further one in a battle costs the first price more.</summary>
    protected virtual int GemPrice => gemPrize * (numbUsed + 1);

    /// <summary>It has been used, whoever paid for it.</summary>
    public event Action<int> OnUsedSkillInGame = static _ => { };

    protected override string? UselessReason =>
        skillID == Medkit && InGameSkillManager.instance is { IsCastleUndamaged: true } ? "battle_castle_whole" : null;

    protected override void Use()
    {
        InCreaseSkillNumb(-1);
        UseNow();
    }

    protected override void Buy() =>
        BuyForGems(
            GemPrice,
            () =>
            {
                numbUsed++;
                UseNow();
            }
        );

    void UseNow()
    {
        StartCooldown();
        InGameSkillManager.instance?.UsedSkill(skillID);
        OnUsedSkillInGame(skillID);
    }

    protected void StartCooldown()
    {
        readyTime = Time.Now + delayTime;
        ItemBar.RememberUse(skillID);
    }

    protected override void EndVideoAds() => UseNow();
}
