namespace Tolvane.QV.Modes;

/// <summary>Bosses one after another, as many as the squad can beat before the time is up. Whoever falls stays down.</summary>
public sealed class BossEventMode(int tier) : BattleMode
{
    public const string EventScene = "BossEventScene";

    BossEventPanel? panel;

    static BossWaveManager? Manager => BossWaveManager.Instance;

    public override GamePlayType Type => GamePlayType.Boss;
    public override int Tier => tier;
    public override string Scene => EventScene;
    public override string Title => Texts.Of("boss_siege_tier", tier);
    public override Price[] Prices => [new(Signs.BossTicket, "1")];

    protected override bool Pay()
    {
        var tickets = BossTicketDBAssetData.GetBossTicket();
        if (tickets > 0)
            BossTicketDBAssetData.SetBossTicket(tickets - 1);
        else
            PopupManager.Open<PopupOutTicketUI>();
        return tickets > 0;
    }

    public override string Road => "boss";

    public override WaveManager Waves(BattleHud hud) => new BossWaveManager(hud.Waves, panel = new(), tier);

    public override IEnumerable<int> Expected => EnemyTemplates.Chiefs;

    public override void Arrange(BattleHud hud)
    {
        hud.Waves.Coins.Currency = Signs.BossPoints;
        hud.Add(panel!);
    }

    public override bool HeroesFall => true;

    public override void SquadFell() => GamePlayController.instance?.Lose();

    public override (string Term, object[] Values) Place => ("boss_siege_boss", [tier, (Manager?.bossNumb ?? 0) + 1]);
    public override (string Term, object[] Values, float Share) Progress =>
        (
            "boss_siege_killed",
            [Manager?.bossNumb ?? 0],
            1 - (float)(Manager?.curPlayTime ?? 0) / GameConstant.bossPlayTime
        );

    /// <summary>Each fight costs a ticket.</summary>
    public override bool Repeats => false;

    /// <summary>There is always a next boss.</summary>
    public override void ShowWin() { }

    public override void ShowLoss()
    {
        if (Manager is not { } manager)
            return;
        var fight = BossEventFight.Count(tier, manager);
        if (fight.InTime)
            CastleIngameController.GetInstance()?.EndFight(won: true);
        PopupManager.Open<BossEventEndUI>().ShowBossEventEnd(fight);
    }

    /// <summary>A fight counts when it has been fought to its end.</summary>
    public override string LeavingWarning => "boss_siege_leave";

    public override float SpeedUp => 1.2f;
}
