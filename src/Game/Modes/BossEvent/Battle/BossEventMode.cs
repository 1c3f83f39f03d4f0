namespace Tolvane.QV.Modes;

/// <summary>
/// The rules of the boss event. The squad fights one boss after another until the time is up or all heroes have fallen.
/// Fallen heroes don't return.
/// </summary>
public sealed class BossEventMode(int tier) : BattleMode
{
    /// <summary>The name of the scene in which the fights take place.</summary>
    public const string EventScene = "BossEventScene";

    BossEventPanel? panel;
    BossEventResult? result;

    static BossWaveManager? Manager => BossWaveManager.Instance;

    public override GamePlayType Type => GamePlayType.Boss;
    public override int BossTier => tier;
    public override string SceneName => EventScene;
    public override string Title => Texts.Localize("boss_siege_tier", tier);
    public override Price[] Prices => [new(Icons.BossTicket, "1")];

    protected override bool TryPay()
    {
        var tickets = BossTicketDBAssetData.GetBossTicket();
        if (tickets > 0)
            BossTicketDBAssetData.SetBossTicket(tickets - 1);
        else
            PopupManager.Open<PopupOutTicketUI>();
        return tickets > 0;
    }

    public override string BackgroundName => "boss";

    public override WaveManager CreateWaveManager(BattleHud hud) => new BossWaveManager(hud.Waves, panel = new(), tier);

    public override IEnumerable<int> ExpectedEnemyIds => EnemyTemplates.LeaderIds;

    public override void ArrangeHud(BattleHud hud)
    {
        hud.Waves.Coins.CurrencyIcon = Icons.BossPoints;
        hud.Add(panel!);
    }

    // The bosses stand still and hit the heroes from a distance.
    public override bool HasBarriers => false;

    public override bool HeroesHaveHealth => true;

    public override void OnSquadDefeated() => GamePlayController.instance?.Lose();

    public override (string TextKey, object[] Values) Location =>
        ("boss_siege_boss", [tier, (Manager?.bossNumb ?? 0) + 1]);
    public override (string TextKey, object[] Values, float Fraction) Progress =>
        (
            "boss_siege_killed",
            [Manager?.bossNumb ?? 0],
            1 - (float)(Manager?.curPlayTime ?? 0) / GameConstant.bossPlayTime
        );

    // Each fight costs a ticket.
    public override bool CanRestart => false;

    // There is always another boss, so the battle can't be won.
    public override void ShowVictoryPopup() { }

    public override void OnLose() => result = BossEventResult.Record(tier, Manager!);

    public override void ShowDefeatPopup()
    {
        if (result!.EndedByTime)
            CastleIngameController.GetInstance()?.EndFight(isVictory: true);
        PopupManager.Open<BossEventEndUI>().ShowBossEventEnd(result);
    }

    // A fight that the player leaves doesn't count.
    public override string LeavingWarningKey => "boss_siege_leave";

    public override float SpeedUpFactor => 1.2f;
}
