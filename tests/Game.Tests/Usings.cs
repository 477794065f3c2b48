global using Marrowby.Engine;

// The engine is one world with one main thread.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
