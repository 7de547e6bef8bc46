using Xunit.Sdk;
using Xunit.v3;

// One world at a time: components find theirs through the thread they run on, and the log is shared.
[assembly: Parallelization(Mode = ParallelMode.None)]
