// The game's singletons and clocks are process-wide.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
