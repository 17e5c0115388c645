/*
 * Opens sample windows of the game over a temporary data folder and checks that the run leaves
 * nothing there but its screenshot.
 */
using System.Diagnostics;

namespace Quellmoor.Gallery.Tests;

/// <summary>Windows over their sample account, as developers look at them.</summary>
public class SampleWindowTests
{
    /// <summary>
    /// A sample without a complaint must print nothing. The locked one says that it is not open,
    /// yet still exits with 0 and writes its picture.
    /// </summary>
    [Theory]
    [InlineData("UiRankPopupWindow")]
    [InlineData("UiMailPopupWindow:empty")]
    [InlineData("UiQuestPopupWindow:locked", "UiQuestPopupWindow:locked is not open")]
    public void Samples_play_on_a_server_of_their_own_and_leave_the_players_folder_alone(string window, string? complaint = null)
    {
        var folder = Directory.CreateTempSubdirectory("samples-");
        var options = Path.Combine(folder.CreateSubdirectory("Preferences").FullName, "preferences.json");
        // Serves as a marker: if the run saved preferences of its own, the text would differ at
        // the end.
        File.WriteAllText(options, "{}");
        var start = new ProcessStartInfo("dotnet",
        [
            Path.Combine(AppContext.BaseDirectory, "Quellmoor.dll"), "--window", window, "--data", folder.FullName, "--size", "540x960",
            "--screenshot", Path.Combine(folder.FullName, "seen.png"), "--now", "2027-05-05T08:59",
        ])
        { RedirectStandardOutput = true };
        (start.Environment["SDL_VIDEO_DRIVER"], start.Environment["SDL_AUDIO_DRIVER"]) = ("offscreen", "dummy");
        using var program = Process.Start(start)!;
        var told = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(0, program.ExitCode);
        if (complaint is null)
            Assert.Empty(told);
        else
            Assert.Contains(complaint, told);
        Assert.Equal("{}", File.ReadAllText(options));
        // Sorted because the file system promises no order. Anything else that was saved would
        // appear as a further entry and fail here.
        Assert.Equal(["Preferences", "seen.png"], Directory.EnumerateFileSystemEntries(folder.FullName).Select(Path.GetFileName).Order());
        folder.Delete(recursive: true);
    }
}
