/*
 * Opens each gallery window in a process of its own, has it write a screenshot, and checks the
 * exit code, the error output and the picture.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Quellmoor.Gallery.Tests;

/// <summary>Starts the gallery like a person would, on a machine without a display, and looks at its pictures.</summary>
public class PictureTests
{
    private const int FewestColors = 400;

    public static TheoryData<string> Windows
    {
        get
        {
            // xUnit reads this property to list the cases before a test runs, so the content has
            // to be mounted here for the names to be known.
            GalleryFixture.Prepare();
            return [.. GalleryContent.Windows];
        }
    }

    [Theory]
    [MemberData(nameof(Windows))]
    public void Every_sample_opens_without_a_complaint(string window)
    {
        // The process id keeps two test runs on one machine from writing to the same picture.
        var file = Path.Combine(Path.GetTempPath(), $"{window}-{Environment.ProcessId}.png");
        var start = new ProcessStartInfo("dotnet")
        {
            ArgumentList = { Path.Combine(AppContext.BaseDirectory, "Quellmoor.Gallery.dll"), "--window", window, "--screenshot", file, "--size", "540x960" },
            RedirectStandardError = true,
            Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy" },
        };
        using var program = Process.Start(start)!;
        var complaints = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(0, program.ExitCode);
        Assert.DoesNotContain("Error:", complaints);
        Assert.DoesNotContain("Exception:", complaints);
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((540, 960), (picture.Width, picture.Height));
        // A window with nothing but its background has few different colours, so more than 400
        // count as drawn.
        Assert.True(picture.Pixels.Distinct().Count() > FewestColors, "the window is blank");
        File.Delete(file);
    }
}
