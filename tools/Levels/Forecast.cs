using Tolvane.QV.Battle;

namespace Tolvane.QV.Levels;

/// <summary>
/// A simple simulation that estimates the duration of a stage. In it, the team always shoots at the nearest enemy.
/// </summary>
sealed class Forecast
{
    /// <summary>
    /// The time step in seconds, and two heights on the field in world units: the one at which enemies stop in front of
    /// the castle, and the one below which the heroes can hit them.
    /// </summary>
    const float StepSeconds = 0.25f,
        WallHeight = -2.6f,
        RangeHeight = 3;

    /// <summary>The estimated duration of the stage.</summary>
    public float Seconds { get; private set; }

    public Forecast(LevelModel stage, Strength team, ListEnemy enemies)
    {
        var field = new List<Walker>();
        var next = 0;
        var wait = 1f;
        for (; next < stage.listWaveLevel.Count || field.Count > 0; Seconds += StepSeconds, wait -= StepSeconds)
        {
            if (next < stage.listWaveLevel.Count && (wait <= 0 || (next > 0 && field.Count == 0)))
            {
                var wave = stage.listWaveLevel[next++];
                field.AddRange(wave.listEnemy.Select(entry => new Walker(entry, wave, stage, team.level, enemies)));
                wait = next < stage.listWaveLevel.Count ? stage.listWaveLevel[next].delayTime : 0;
            }
            foreach (var walker in field)
                walker.Walk();
            Shoot(field, team.dps * StepSeconds);
        }
    }

    static void Shoot(List<Walker> field, double damage)
    {
        while (damage > 0 && field.Where(walker => walker.Y < RangeHeight).MinBy(walker => walker.Y) is { } target)
        {
            var taken = Math.Min(damage, target.Blood);
            target.Blood -= taken;
            damage -= taken;
            if (target.Blood <= 0)
                field.Remove(target);
        }
    }

    sealed class Walker
    {
        readonly float pace;

        /// <summary>Creates an enemy at its start position, with the life and speed that it has in the game.</summary>
        public Walker(EnemyWaveModel entry, WaveModel wave, LevelModel stage, int level, ListEnemy enemies)
        {
            var model = enemies.listEnemy[entry.enemyID - 1];
            var shield = 1 - 0.03 * model.armor / (0.04 * model.armor + 1);
            Blood = (model.blood + model.bloodUpgrade * level) * wave.bloodFactor * stage.levelBloodFactor / shield;
            pace = model.speed / 6 * (level <= 30 ? 1.2f : 1) * StepSeconds;
            Y = 10 + 0.5f * entry.posY;
        }

        public double Blood;
        public float Y { get; private set; }

        public void Walk()
        {
            if (Y > WallHeight)
                Y -= pace;
        }
    }
}
