namespace Quellmoor.Engine;

/// <summary>Runs foreign code so that its exception is logged and stops neither the frame nor anybody else.</summary>
internal static class Guard
{
    public static void Run<T>(T argument, Action<T> action)
    {
        try
        {
            action(argument);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    public static void Run(Action action) => Run(action, static action => action());
}
