namespace Tolvane.QV.Tests;

public sealed class ChanceTests
{
    /// <summary>A battle of one minute with a fixed random seed.</summary>
    sealed class Evening : BattleHost
    {
        public List<string> Watch(bool shown)
        {
            Player.zoneID = 4;
            Player.stageID = 6;
            Player.Tutorial = 9;
            SoundManager.GetInstance().isPlaySound = shown;
            SoundManager.GetInstance().isPlayMusic = shown;
            Fight(1, 8);
            Castle.blood = Castle.curBlood = Castle.maxCastleBlood = 1e6;
            List<string> seconds = [];
            for (var frame = 0; frame < 60 * 60; frame++)
            {
                Engine.Step(1 / 60f);
                if (shown)
                    Engine.Draw(new NoPainter());
                if (frame % 60 == 0)
                    seconds.Add(
                        $"{frame / 60}: castle {Castle.curBlood}, coins {Waves.EarnedCoins}, {string.Join(", ", Waves.listEnemy.Select(static enemy => $"{enemy.enemyID} at {enemy.Node.Position} with {enemy.blood}"))}"
                    );
            }
            return seconds;
        }
    }

    [Fact]
    public void ABattleGoesTheSameWayWhetherItIsSeenAndHeardOrNot()
    {
        List<string> Watch(bool shown)
        {
            using var evening = new Evening();
            return evening.Watch(shown);
        }
        Assert.Equal(Watch(shown: true), Watch(shown: false));
    }
}
