// Clocks, routines, tweens and the like are one of a kind in a process, so the tests take turns.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
