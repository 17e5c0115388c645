using Quellmoor.Game.Bench;

// dotnet run -c Release --project bench/Game.Bench
BattleBench.Run();
FightBench.Run();
