namespace Tolvane.QV.Data;

/// <summary>A named value of the player with a fixed key.</summary>
public class SqlDBAsset
{
    public string saveKey = "";

    public virtual void SetDataValue(double dataValue) => GamePropertyDB.Set(saveKey, dataValue);
    public virtual string? GetDataSave() => GamePropertyDB.Find(saveKey);
}
