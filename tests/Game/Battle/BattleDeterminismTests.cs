namespace Tolvane.QV.Tests;

public sealed class BattleDeterminismTests
{
    /// <summary>A battle of one minute with a fixed random seed.</summary>
    sealed class SeededBattle : BattleHost
    {
        public List<string> RecordSeconds(bool shown)
        {
            Player.zoneID = 4;
            Player.stageID = 6;
            Player.Tutorial = 9;
            SoundManager.GetInstance().isPlaySound = shown;
            SoundManager.GetInstance().isPlayMusic = shown;
            StartStage(1, 8);
            Castle.blood = Castle.curBlood = Castle.maxCastleBlood = 1e6;
            List<string> seconds = [];
            for (var frame = 0; frame < 60 * 60; frame++)
            {
                Engine.Step(1 / 60f);
                if (shown)
                    Engine.Draw(new NoPainter());
                if (frame % 60 == 0)
                    seconds.Add(
                        $"{frame / 60}: castle {Castle.curBlood}, coins {Waves.EarnedMoney}, {string.Join(", ", Waves.listEnemy.Select(static enemy => $"{enemy.enemyID} at {enemy.Node.Position} with {enemy.blood}"))}"
                    );
            }
            return seconds;
        }
    }

    [Fact]
    public void BattleIsSameWithAndWithoutGraphicsAndSound()
    {
        List<string> RecordBattle(bool shown)
        {
            using var battle = new SeededBattle();
            return battle.RecordSeconds(shown);
        }
        Assert.Equal(RecordBattle(shown: true), RecordBattle(shown: false));
    }
}
