namespace Tolvane.QV.Battle;

/// <summary>A battle item with a cooldown. Most of these items take effect immediately.</summary>
public class SkillControl : BattleItemControl
{
    const int RepairKitId = 2;
    const float MinDelayTime = 1;

    double readyTime;

    /// <summary>The cooldown in seconds. At least 1, because a double-click must not use two items.</summary>
    public float delayTime
    {
        get;
        init => field = Math.Max(MinDelayTime, value);
    } = MinDelayTime;

    /// <summary>The effect of the item. Null for the gas tank, which the player must place first.</summary>
    public Action<InGameSkillManager>? Effect { get; init; }

    /// <summary>The time in seconds until the item can be used again.</summary>
    public float counterTime => Math.Max(0, (float)(readyTime - Time.GameSeconds));

    /// <summary>Whether the item is unlocked and its cooldown is over.</summary>
    public bool canUsedSkill => !IsLocked && counterTime == 0;
    public override float CooldownFractionLeft => counterTime / delayTime;
    public override Price Price => new(Icons.Gems, MPHelper.FormatGameMoney(GemPrice));

    /// <summary>
    /// The price of the next item in gems. By default, it rises with each purchase in the same battle.
    /// </summary>
    protected virtual int GemPrice => gemPrize * (numbUsed + 1);

    /// <summary>
    /// Raised with the ID of the item when the item has been used, no matter how the player got it. The gas tank never
    /// raises this event.
    /// </summary>
    public event Action<int> OnUsedSkillInGame = static _ => { };

    protected override string? NoEffectMessageKey =>
        skillID == RepairKitId && InGameSkillManager.instance is { IsCastleUndamaged: true }
            ? "battle_castle_whole"
            : null;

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
        readyTime = Time.GameSeconds + delayTime;
        ItemBar.RememberUse(skillID);
    }

    protected override void EndVideoAds() => UseNow();
}
