/*
 * Relates one crowd tick plus one rules tick to a bare physics step with equally many circles.
 */
using Quellmoor.Engine.Bench;
using Quellmoor.Game.Bench;

// dotnet run -c Release --project bench/Game.Bench
const int Steps = 3000;
var bare = Measure.Steps("physics, bare package, 100 circles", Steps, PhysicsBench.Bare());
var tick = BattleBench.Run() + FightBench.Run();
Console.WriteLine($"{"both together to bare physics",-40} {tick / bare,10:0.00}");
