/*
 * Takes the place of xUnit's executor for the assembly. Executor reads MARROWBY_SHARED and picks
 * either xUnit's own runner or Runner. Runner sorts the methods by their last times and tries to
 * create a file for each in the shared folder; the process that creates it runs the method, then
 * writes the seconds taken into it. The files are the only claims, so the folder must exist and
 * hold none from an earlier run.
 */
using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Marrowby.Tests.SharedFramework", "Game.Tests")]

namespace Marrowby.Tests;

/// <summary>
/// Lets several processes share out the tests: each takes the next test that no other has taken, the longest of the last run
/// first, so that all end together. They meet in the folder that MARROWBY_SHARED names; without it a process runs them all.
/// </summary>
public sealed class SharedFramework(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) => new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages) : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> cases, IMessageSink sink, ITestFrameworkExecutionOptions options)
        {
            var folder = Environment.GetEnvironmentVariable("MARROWBY_SHARED");
            using var runner = folder is null
                ? new XunitTestAssemblyRunner(TestAssembly, cases, DiagnosticMessageSink, sink, options)
                : new Runner(folder, TestAssembly, cases, DiagnosticMessageSink, sink, options);
            await runner.RunAsync();
        }
    }

    private sealed class Runner : XunitTestAssemblyRunner
    {
        private readonly string folder;
        private readonly Dictionary<string, double> lastTimes = [];

        public Runner(string folder, ITestAssembly assembly, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageSink sink, ITestFrameworkExecutionOptions options)
            : base(assembly, cases, messages, sink, options)
        {
            this.folder = folder;
            // Two levels above the folder: /a/b/c leads to /a/test-times.txt. Without it the
            // methods go by name alone.
            var times = Path.Combine(folder, "..", "..", "test-times.txt");
            foreach (var line in File.Exists(times) ? File.ReadAllLines(times) : [])
            {
                // A line is seconds, a tab and a name as NameOf builds it; one without a tab
                // throws, and of two with the same name the later counts.
                var tab = line.IndexOf('\t');
                lastTimes[line[(tab + 1)..]] = double.Parse(line.AsSpan(0, tab), CultureInfo.InvariantCulture);
            }
        }

        /// <summary>Goes by methods, so that the classes with the most tests can be shared as well.</summary>
        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus bus, CancellationTokenSource stop)
        {
            var total = new RunSummary();
            // A method without a time counts as the longest. Ordinal names settle ties, so that
            // the order doesn't hang on the culture.
            var methods = TestCases.GroupBy(NameOf).OrderByDescending(method => lastTimes.GetValueOrDefault(method.Key, double.MaxValue)).ThenBy(static method => method.Key, StringComparer.Ordinal);
            foreach (var method in methods.TakeWhile(_ => !stop.IsCancellationRequested))
            {
                total.Aggregate(await RunMethod(bus, method.Key, [.. method], stop));
            }

            return total;
        }

        private async Task<RunSummary> RunMethod(IMessageBus bus, string name, IXunitTestCase[] cases, CancellationTokenSource stop)
        {
            var mark = Path.Combine(folder, name);
            try
            {
                // CreateNew fails if the file exists, so one process alone gets through. The
                // stream closes with the try block, or the times couldn't be written to the same
                // file below.
                using var taken = new FileStream(mark, FileMode.CreateNew);
            }
            catch (IOException) when (File.Exists(mark))
            {
                // Adds nothing to the total, which thus counts what this process ran. Other
                // failures, such as a missing folder, aren't caught.
                return new RunSummary();
            }

            var begin = Stopwatch.GetTimestamp();
            var summary = await RunTestCollectionAsync(bus, cases[0].TestMethod.TestClass.TestCollection, cases, stop);
            await File.WriteAllTextAsync(mark, Stopwatch.GetElapsedTime(begin).TotalSeconds.ToString("F2", CultureInfo.InvariantCulture));
            return summary;
        }

        /// <summary>
        /// The rows of a theory share this name and so stay together in one process.
        /// </summary>
        private static string NameOf(IXunitTestCase test) => test.TestMethod.TestClass.Class.Name + "." + test.TestMethod.Method.Name;
    }
}
