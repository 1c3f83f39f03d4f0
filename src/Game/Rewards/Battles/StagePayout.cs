namespace Tolvane.QV.Rewards;

/// <summary>The rewards of the campaign's stages, before any bonuses.</summary>
public static class StagePayout
{
    const float ScrapGrowth = 1.06f;
    const float FirstScrap = 200;

    /// <summary>
    /// Returns the full scrap of a stage, which is paid only once, for the third star. Calculated in single precision,
    /// so that the rounded results don't change.
    /// </summary>
    /// <param name="stage">The number of the stage in the whole campaign, from 1.</param>
    public static double Scrap(int stage) => MathF.Floor(MathF.Pow(ScrapGrowth, stage - 1) * FirstScrap);

    extension(StageId stage)
    {
        /// <summary>The coins for winning the stage.</summary>
        public double Coins
        {
            get
            {
                var levels = Game.listLevelSave;
                return MathF.Floor(
                    GameConstant.zoneCoisFactor[stage.City]
                        * (
                            levels.levelMoneyValue2 * MathF.Pow(levels.powerX, stage.Number - 1)
                            + levels.levelMoneyValue1
                        )
                );
            }
        }

        /// <summary>The full scrap of the stage, which is paid only once, for the third star.</summary>
        public double Scrap => Scrap(stage.Number);
    }
}
