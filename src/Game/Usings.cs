global using Quellmoor.Engine;
