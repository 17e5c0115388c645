using System.Globalization;
using System.Runtime.CompilerServices;

namespace Quellmoor.Engine.Tests;

internal static class Culture
{
    /// <summary>As in the game, numbers look the same on every computer.</summary>
    [ModuleInitializer]
    internal static void UseThatOfTheGame() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
