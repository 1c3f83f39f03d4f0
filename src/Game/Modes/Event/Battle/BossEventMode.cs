namespace Tolvane.QV.Modes;

/// <summary>Bosses one after another, as many as the squad can beat before the time is up. Whoever falls stays down.</summary>
public sealed class BossEventMode(int tier) : BattleMode
{
    public const string EventScene = "BossEventScene";

    BossEventPanel? panel;

    static BossWaveManager? Manager => BossWaveManager.Instance;

    public override GamePlayType Type => GamePlayType.Boss;
    public override int BossTier => tier;
    public override string Scene => EventScene;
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

    public override string RoadName => "boss";

    public override WaveManager CreateWaveManager(BattleHud hud) => new BossWaveManager(hud.Waves, panel = new(), tier);

    public override IEnumerable<int> ExpectedEnemyIds => EnemyTemplates.LeaderIds;

    public override void ArrangeHud(BattleHud hud)
    {
        hud.Waves.Coins.Currency = Icons.BossPoints;
        hud.Add(panel!);
    }

    public override bool HeroesHaveHealth => true;

    public override void OnSquadFell() => GamePlayController.instance?.Lose();

    public override (string Term, object[] Values) Location =>
        ("boss_siege_boss", [tier, (Manager?.bossNumb ?? 0) + 1]);
    public override (string Term, object[] Values, float Share) Progress =>
        (
            "boss_siege_killed",
            [Manager?.bossNumb ?? 0],
            1 - (float)(Manager?.curPlayTime ?? 0) / GameConstant.bossPlayTime
        );

    /// <summary>Each fight costs a ticket.</summary>
    public override bool CanRestart => false;

    /// <summary>There is always a next boss.</summary>
    public override void ShowWin() { }

    public override void ShowLoss()
    {
        if (Manager is not { } manager)
            return;
        var fight = BossEventFight.Record(tier, manager);
        if (fight.EndedByTime)
            CastleIngameController.GetInstance()?.EndFight(won: true);
        PopupManager.Open<BossEventEndUI>().ShowBossEventEnd(fight);
    }

    /// <summary>A fight counts when it has been fought to its end.</summary>
    public override string LeavingWarning => "boss_siege_leave";

    public override float SpeedUpFactor => 1.2f;
}
