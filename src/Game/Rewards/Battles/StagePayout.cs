namespace Tolvane.QV.Rewards;

/// <summary>The rewards of the campaign's stages, before any bonuses.</summary>
public static class StagePayout
{
    const float ScrapGrowth = 1.06f;
    const float FirstScrap = 200;

    /// <summary>
    /// Returns the full amount of scrap for a campaign stage, which is paid only once, for the third star.
    /// </summary>
    /// <param name="stageNumber">The number of the stage in the whole campaign, from 1.</param>
    /// <returns>The amount. It is calculated in single precision, so that the rounded results don't change.</returns>
    public static double Scrap(int stageNumber) => MathF.Floor(MathF.Pow(ScrapGrowth, stageNumber - 1) * FirstScrap);

    extension(StageId stage)
    {
        /// <summary>The coins that the player gets for winning the stage, before any bonuses.</summary>
        public double Coins
        {
            get
            {
                var levels = Game.listLevelSave;
                return MathF.Floor(
                    GameConstant.zoneCoisFactor[stage.CityIndex]
                        * (
                            levels.levelMoneyValue2 * MathF.Pow(levels.powerX, stage.Number - 1)
                            + levels.levelMoneyValue1
                        )
                );
            }
        }

        /// <summary>The full amount of scrap for the stage, which is paid only once, for the third star.</summary>
        public double Scrap => Scrap(stage.Number);
    }
}
