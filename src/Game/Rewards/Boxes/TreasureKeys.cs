namespace Tolvane.QV.Rewards;

/// <summary>The keys that open treasure boxes.</summary>
public static class TreasureKeys
{
    extension(DevuriSaveGameManager store)
    {
        /// <summary>Adds keys for a treasure box.</summary>
        /// <param name="treasureModel">The box, or null to use <paramref name="treasureID"/>.</param>
        public void AddTreasureKey(int numb, TreaSureModel? treasureModel, int treasureID)
        {
            var id = treasureModel?.id ?? treasureID;
            if (id > 0)
                store.treasureSaveData.SetTreasureKey(
                    id,
                    PlayerDataModel.ClampCount((long)store.treasureSaveData.GetTreasureKey(id) + numb)
                );
        }
    }
}
