namespace Tolvane.QV.Platform;

/// <summary>
/// Says which numbers a field that designers fill may have; reading any other is an error that names its place. On a class
/// it holds for all fields without a range of their own.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class WithinAttribute(double least, double most = double.MaxValue) : Attribute
{
    public double Min => least;
    public double Max => most;
}
