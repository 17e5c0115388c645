using Quellmoor.Engine.Bench;

// dotnet run -c Release --project bench/Engine.Bench [-- NAME...]: all benches, or those named.
(string Name, Action Run)[] benches =
[
    ("physics", PhysicsBench.Run),
    ("tweens", TweenBench.Run),
    ("layout", LayoutBench.Run),
    ("templates", TemplateBench.Run),
    ("texts", TextBench.Run),
    ("drawing", DrawingBench.Run),
];

foreach (var (name, run) in benches)
{
    if (args.Length == 0 || args.Contains(name))
        run();
}
