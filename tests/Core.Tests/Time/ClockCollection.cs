namespace Marrowby.Tests;

/// <summary>Tests that replace the process-wide clock; they run one after another, and beside no others.</summary>
[CollectionDefinition("Clock", DisableParallelization = true)]
public class ClockCollection;
