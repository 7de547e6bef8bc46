using BenchmarkDotNet.Running;
using Mosslight.Bench;

// "frames" measures whole frames against what the game promises; anything else goes to the single benchmarks.
if (args is ["frames"]) return FrameTargets.Run();
BenchmarkSwitcher.FromAssembly(typeof(FrameTargets).Assembly).Run(args);
return 0;
