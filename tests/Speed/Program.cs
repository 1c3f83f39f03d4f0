using System.Globalization;
using BenchmarkDotNet.Running;
using Tolvane.QV.Speed;

if (args is ["--evening" or "--battle", .. var rest])
{
    using var evening = new PlaySession();
    return evening.Play(
        rest is [var minutes] ? double.Parse(minutes, CultureInfo.InvariantCulture) : 5,
        onlyBattle: args[0] == "--battle"
    )
        ? 0
        : 1;
}
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"]);
return 0;
