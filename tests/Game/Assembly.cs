// Run all tests one after another, because the singletons and clocks of the game are static.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
