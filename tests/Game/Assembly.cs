// The game's singletons and clocks are process-wide.
[assembly: Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
