using System.Globalization;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Running;
using Mosslight.Bench;

// "frames" measures whole frames against what the game promises, "switches" what scene switches leave behind; anything else goes to
// the single benchmarks.
if (args is ["frames"]) return FrameTargets.Run();
if (args is ["switches", var text])
{
    if (int.TryParse(text, CultureInfo.InvariantCulture, out int count)) return FrameTargets.Switches(count);
    Console.Error.WriteLine($"'{text}' is no number of switches");
    return 1;
}
// Each is measured in a program of its own, for which the whole game is built once more.
BenchmarkSwitcher.FromAssembly(typeof(FrameTargets).Assembly).Run(args, ManualConfig.Create(DefaultConfig.Instance).WithBuildTimeout(TimeSpan.FromMinutes(10)));
return 0;
