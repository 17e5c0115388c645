/*
 * Prints lines of timing to standard error, and only while the environment variable STAMP is set.
 * Each call of At shows wall and CPU milliseconds, with the growth since the previous call in
 * brackets.
 */
namespace Quellmoor.Engine;
public static class Stamp
{
    static readonly System.Diagnostics.Process p = System.Diagnostics.Process.GetCurrentProcess();
    static readonly bool on = Environment.GetEnvironmentVariable("STAMP") is not null;
    static double lastW, lastM;
    [System.Runtime.InteropServices.DllImport("libc")] static extern unsafe int clock_gettime(int id, long* t);
    /// <summary>
    /// Seconds times 1000 plus nanoseconds over a million gives milliseconds: 2 s and 500,000,000
    /// ns make 2500.
    /// </summary>
    static unsafe double Cpu(int id) { var t = stackalloc long[2]; clock_gettime(id, t); return t[0] * 1000 + t[1] / 1e6; }
    public static void At(string what)
    {
        if (!on) return;
        var w = (DateTime.Now - p.StartTime).TotalMilliseconds; var m = Cpu(3);
        Console.Error.WriteLine($"{w,7:0} (+{w - lastW,5:0}) main cpu {m,6:0} (+{m - lastM,5:0}) all cpu {Cpu(2),6:0}  {what}");
        (lastW, lastM) = ((DateTime.Now - p.StartTime).TotalMilliseconds, Cpu(3));
    }
}
