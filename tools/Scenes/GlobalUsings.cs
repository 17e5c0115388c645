global using Quellmoor.Characters;
global using SkiaSharp;
global using static Quellmoor.Characters.Colors;
